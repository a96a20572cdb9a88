/*
 * Builds two gallery scenes when the set is constructed: the servant raid in the main scene, and
 * the reward rows by themselves. The raid does not start with its scene; a small behaviour lets a
 * few frames pass and then queues the event that accepts it. The rows are created during layout
 * and completed on the first frame, once the raid state has been written.
 */
using ForemostUI;
using MainUI;
using T.Map;
using T.Map.Stage;

namespace Gallery;

/// What belongs to raids: the rows of their rewards, and the game of the servants.
sealed class RaidScenes : SceneSet
{
    public RaidScenes()
    {
        this["ServantRaidPanel"] = new(Account.Weeks, MainScenes.Land, static () => new MainUIScene(new MenuWindow()), static () => new Beginner(static () =>
            Api.Events.AddEvent(E.UpdateAreaStatus.GetFromPool(1, 1, "", false, MoveAreaKind.AcceptServantRaid)))) { Frames = 150 };
        this["RaidRewardItem"] = new(Account.Weeks, MainScenes.Land, static () => new Rows()) { Frames = 20 };
    }

    sealed class Beginner(Action begin) : Behaviour
    {
        protected override Element Layout() => Layers([]);

        protected override void OnFirstFrame() => Start(Begin());

        IEnumerator<Pause> Begin()
        {
            // Resumes five times before the callback runs, so the event is queued after the first
            // frames and well within the scene's 150.
            for (var i = 0; i < 5; i++) yield return Pause.Frame;
            begin();
        }
    }

    /// As the raid's window has them.
    sealed class Rows : Behaviour
    {
        RaidRewardItem[] _rows;

        protected override Element Layout() => Window(Text.Verbatim("Raid"), () => { }, [ .. _rows = [ new RaidInfoItem(), new(RaidRewardType.Daily), new(RaidRewardType.Season) ] ]);

        protected override void OnFirstFrame()
        {
            UI.G.FocusRaidType = T.Server.RaidType.SeasonRaid;
            UserData.ServerValue.RaidAccept = 1;
            // Comes last, so that the focused raid and the accept count are already set when each
            // row finishes its setup.
            foreach (var row in _rows) row.EndSetting();
        }
    }
}
