/*
 * Builds scenes of the adventure and exploration windows. Add prepares the same servants and the
 * same two explorations for its scenes, and only UI.G.FocusAdventureKind and the taps differ.
 */
using T.Guardian;
using T.Server;
using Window = E.WindowType;

namespace Gallery;

/// The windows for explorations, with some servants on their way and others available.
sealed class ExplorationScenes : SceneSet
{
    static T.Ud.Server Account => UserData.ServerValue;

    public ExplorationScenes()
    {
        Add("AdventureWindow", Window.AdventureWindow, AdventureKind.Level1);
        // Made without Add, so the new player has no prepared servants or explorations. Account
        // needs its namespace here, because the property above hides the class of that name.
        this["AdventureWindow-first-day"] = new(
            Backdrop.Make, Gallery.Account.FirstDay,
            Foreground.Playing(static () => Api.Popup.Open(Window.AdventureWindow)))
        {
            Frames = 60,
        };
        Add("ExplorationWindow", Window.ExplorationWindow, AdventureKind.Level1, (540, 400), (540, 310));
        Add("ExplorationWindow-servants", Window.ExplorationWindow, AdventureKind.Level1, (540, 310));
        Add("ExplorationWindow-away", Window.ExplorationWindow, AdventureKind.Level2);
        Add("ExplorationWindow-home", Window.ExplorationWindow, AdventureKind.Level3);
    }

    void Add(string name, Window window, AdventureKind place, params (float, float)[] taps) => Add(name, Foreground.OfPlayer(window, () =>
    {
        var servants = UserData.GuardiansValue;
        // The grades go round: servants 1, 2, 3 and 4 get 2, 3, 4 and 1, and so on, five servants
        // for each grade.
        for (var servant = 1; servant <= 20; servant++) servants.SetServantGrade(servant, (Grade)(1 + servant % 4));
        // Level2 and Level3 get different servants, and Level1 gets none. Servants 6 and 10 to 20
        // stay out of both calls.
        Dq.Ask.Adventure.ActiveAdventure(AdventureKind.Level2, Account, servants, 1, 2, 3, 4, 5, -1_000);
        Dq.Ask.Adventure.ActiveAdventure(AdventureKind.Level3, Account, servants, 7, 8, 9, 0, 0, -100_000);
        UI.G.FocusInfoType = UI.InformationType.None;
        UI.G.FocusAdventureKind = place;
    }, 80, taps));
}
