/*
 * Registers scenes for the content shops, where a flag decides whether the list stays at its start
 * or moves to its end. The mini-game shop is shown both ways, the two raid shops only at the end.
 * Add passes the flag to the shop behaviour, which sets the balances on the first frame and then
 * lets a coroutine handle the scrolling.
 */
using ForemostUI;

namespace Gallery;

/// The shops of what is played beside the road, as far as no window of their own shows them whole.
sealed class StoreScenes : SceneSet
{
    public StoreScenes()
    {
        Add("ContentStorePanel", ContentStore.MiniGame, last: false);
        Add("ContentStorePanel-last", ContentStore.MiniGame, last: true);
        Add("ContentStorePanel-raid", ContentStore.Raid, last: true);
        Add("ContentStorePanel-servants", ContentStore.ServantRaid, last: true);
    }

    void Add(string name, ContentStore store, bool last) => this[name] = new(Samples.Battle, Account.Weeks, () => new Shop(store, last)) { Frames = 50 };

    sealed class Shop(ContentStore store, bool last) : Behaviour
    {
        readonly ContentStorePanel _panel = new(store);

        protected override Element Layout() => Window(Say(T.Lang.UI.Common.Shop), () => { }, [ Mask([ _panel ]).Tall(600) ]);

        protected override void OnFirstFrame()
        {
            (UserData.ServerValue.MiniGameMoney, UserData.ServerValue.MemoryPiece, UserData.ServerValue.Sapphire) = (2_450, 1_500, 1_200);
            Start(Scroll());
        }

        IEnumerator<Pause> Scroll()
        {
            for (var i = 0; i < 20; i++) yield return Pause.Frame;
            // If last is false, the search is skipped and the list stays where it was. Otherwise
            // the panel must contain at least one Scroll, since the first is taken by index, and
            // its offset becomes the full content height.
            if (last && _panel.Object.GetAll<Scroll>()[0] is { } list) list.Offset = list.Content.Size.Y;
        }
    }
}
