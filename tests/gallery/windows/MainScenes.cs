/*
 * Registers scenes of the main screen and of each list in its menu. Open builds a MainUIScene and
 * attaches a ListOpener, whose coroutine adds sample items, waits, and then sends the events that
 * set the stage and bring up the wanted view. The account comes from the scene's first factory, so
 * the same Open serves a newcomer and an advanced player.
 */
using MainUI;
using T.Server;

namespace Gallery;

/// The main screen with each of its lists.
sealed class MainScenes : SceneSet
{
    public MainScenes()
    {
        this["MainUIScene"] = new(Account.AfterSomeWeeks, Land, static () => Open()) { Frames = 12 };
        this["MainUIScene-first-day"] = new(Account.FirstDay, Land, static () => Open(MenuType.Guardian)) { Frames = 12 };
        this["PartySetPanel"] = new(Account.AfterSomeWeeks, Land, static () => Open())
        {
            Taps = [(600, 1), (600, 1), (351, 879)], Frames = 20,
        };
        this["StoryGuardianPanel"] = new(Account.AfterSomeWeeks, Land, static () => new StoryGuardians()) { Frames = 12 };
        this["MenuWindow-Guardian-full"] = new(Account.WithEverything, Land, static () =>
        {
            // End is only a bound and gets no level; every type from Lucifer up to it does.
            for (var type = T.Guardian.GuardianType.Lucifer; type < T.Guardian.GuardianType.End; type++)
                UserData.GuardiansValue.SetLevel(type, 980);
            // Large amounts must be written smaller, and not make the screen wider.
            UserData.StorageValue.Ruby = 99_999_999;
            return Open(MenuType.Guardian);
        })
        {
            Frames = 20,
        };
        // A foreach variable is new in each round, so the lambda can capture it without a copy.
        foreach (var type in Enum.GetValues<MenuType>())
            this[$"MenuWindow-{type}"] = new(Account.AfterSomeWeeks, Land, () => Open(type)) { Frames = 20 };
        foreach (var type in new[] { MenuType.Shop, MenuType.Post, MenuType.Servant })
            this[$"MenuWindow-{type}-first-day"] = new(Account.FirstDay, Land, () => Open(type)) { Frames = 20 };
        this["MenuWindow-Post-empty"] = new(Account.FirstDay, Land, static () => Open(MenuType.Post, hasMail: false)) { Frames = 20 };
    }

    /// <summary>
    /// Shows the panel alone, without the main screen. The flag is cleared in each frame and not
    /// just once, because nothing here tells when the guardians have arrived.
    /// </summary>
    sealed class StoryGuardians : Behaviour
    {
        readonly ForemostUI.StoryGuardianPanel _panel = new();

        protected override Element Layout() => Drawer([_panel]);

        /// The guardians are loaded after the panel, so it has to be initialised again.
        protected override void OnFrame() => _panel.IsInit = false;
    }

    /// <summary>
    /// PopupScenes and PresentScenes use this backdrop too, so a change here alters their scenes as
    /// well.
    /// </summary>
    internal static Behaviour Land() => new Backdrop("16000");

    static MainUIScene Open(MenuType? type = null, bool hasMail = true)
    {
        var scene = new MainUIScene(new MenuWindow());
        scene.Object.Add(new ListOpener(type, hasMail));
        return scene;
    }

    /// Opens a list after all behaviours have registered their listeners. If type is null, starts automatic tapping instead.
    sealed class ListOpener(MenuType? type, bool hasMail) : Behaviour
    {
        protected override void OnFirstFrame() => Start(Open());

        /// Adds mails, a member of the party, and stones.
        void AddItems()
        {
            // Without mail nothing is added at all: the party member and the skill stones below
            // are left out too.
            if (!hasMail) return;
            Dq.Ask.Msg.Add(UserData.PostValue, Msg.이벤트샵코인, MsgPurpose.이벤트_보상, MsgExprirationKind.Week1, 30);
            Dq.Ask.Msg.AddMsgMagicStone(UserData.PostValue, MsgPurpose.일간_출석_보상, MsgExprirationKind.Week1, T.Storage.Equip.고급마석, 120);
            var stones = UserData.SkillStorageValue;
            stones.PartyMember1 = T.Guardian.GuardianType.Lucifer;
            stones.EquipSkillStone1 = Api.Id.ToId(T.SkillStorage.SkillType.탐욕, 3, false);
            // Slot i gets type i + 1 with the number i + 1, and only slot 1 has the last flag set.
            // For i = 1 this is type 2, number 2, true.
            for (var i = 0; i < 5; i++) stones.SetInventory(i, Api.Id.ToId((T.SkillStorage.SkillType)(i + 1), i + 1, i == 1));
        }

        IEnumerator<Pause> Open()
        {
            // The items are added before the wait, so they are in place when the list opens.
            AddItems();
            for (var i = 0; i < 5; i++) yield return Pause.Frame;
            Api.Events.AddEvent(E.UpdateStageStatus.GetFromPool(default, 0, UserData.MapValue.CurrentStage, true));
            // Indexing with [0] throws if no StageBar exists, so the main screen must have created
            // its bar by now.
            Scenes.GetAll<StageBar>()[0].Show(6, false);
            // The pattern fails only on null, so a MenuType whose value is 0 still opens its list.
            Api.Events.AddEvent(type is { } list ? E.MenuWindow.GetFromPool((int)list, true) : E.RequestAuto.GetFromPool(true));
        }
    }
}
