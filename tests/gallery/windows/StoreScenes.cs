/*
 * Registers a scene for each of three content shops, scrolled to the end of its list. The shop
 * behaviour places its panel in a window of fixed height, gives the user money on the first frame,
 * and starts a coroutine that moves the list later.
 */
using ForemostUI;

namespace Gallery;

/// The last rows of the long shops, which are not costumes.
sealed class StoreScenes : SceneSet
{
    public StoreScenes()
    {
        Add("ContentStorePanel", ContentStore.MiniGame);
        Add("ContentStorePanel-raid", ContentStore.Raid);
        Add("ContentStorePanel-servants", ContentStore.ServantRaid);
    }

    void Add(string name, ContentStore store) =>
        this[name] = new(Backdrop.Make, Account.AfterSomeWeeks, () => new Shop(store)) { Frames = 50 };

    sealed class Shop(ContentStore store) : Behaviour
    {
        /// <summary>
        /// Created once and kept, because Layout places the panel and Scroll later searches the
        /// same one for its list.
        /// </summary>
        readonly ContentStorePanel _panel = new(store);

        protected override Element Layout() => Window(Say(T.Lang.UI.Common.Shop), () => { }, [Mask([_panel]).Tall(600)]);

        protected override void OnFirstFrame()
        {
            UserData.ServerValue.MiniGameMoney = 2_450;
            UserData.ServerValue.MemoryPiece = 1_500;
            UserData.ServerValue.Sapphire = 1_200;
            Start(Scroll());
        }

        IEnumerator<Pause> Scroll()
        {
            // Scrolls only after 20 of the scene's 50 frames, when the list has had time to get
            // its content and size. Measured too early, the height could be too small.
            for (var i = 0; i < 20; i++) yield return Pause.Frame;
            var list = _panel.Object.GetAll<Scroll>()[0];
            list.Offset = list.Content.Size.Y;
        }
    }
}
