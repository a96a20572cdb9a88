/*
 * Registers scenes of the library, its albums, the character details, the guide and one tutorial
 * window per page. Most go through the private Add, which passes a preparation step and optional
 * taps to Foreground.OfPlayer. The windows are opened by type alone, so the steps choose the
 * subject beforehand through shared focus fields and fill UserData and Api.Disk with sample
 * progress. PrepareDetails builds on PrepareAlbum; the first-day and tutorial scenes pick their
 * own account and use neither.
 */
using T.Guardian;
using Type = T.Unit.Type;
using Window = E.WindowType;

namespace Gallery;

/// The library: the albums, their characters, and the guide.
sealed class LibraryScenes : SceneSet
{
    const int SampleGuardian = 5;

    static T.Ud.Guardians Guardians => UserData.GuardiansValue;

    public LibraryScenes()
    {
        Add("LibraryWindow", Window.LibraryWindow, static () => SetGuides(41, 41));
        this["LibraryWindow-first-day"] = new(Backdrop.Make, Account.FirstDay, Foreground.Playing(Window.LibraryWindow)) { Frames = 60 };
        (float, float)[] tabs = [(170, 184), (460, 184), (170, 256), (460, 256)];
        string[] names = ["", "-awakened", "-costumes", "-tale"];
        // Names and tabs pair by index. Round 0 keeps the plain name and taps nothing; round 2
        // gives "AlbumWindow-costumes" and taps (170, 256).
        for (var i = 0; i < tabs.Length; i++)
            Add($"AlbumWindow{names[i]}", Window.AlbumWindow, static () => PrepareAlbum(UI.AlbumType.Guardian), i == 0 ? [] : [tabs[i]]);
        Add("AlbumWindow-servants", Window.AlbumWindow, static () => PrepareAlbum(UI.AlbumType.Servant));
        Add("AlbumWindow-awakened-servants", Window.AlbumWindow, static () => PrepareAlbum(UI.AlbumType.Servant), (460, 240));
        this["AlbumWindow-first-day"] = new(Backdrop.Make, Account.FirstDay, Foreground.Playing(static () =>
        {
            // The album is put in focus before the window opens. PrepareAlbum is not called, so
            // the newcomer has none of the sample costumes.
            UI.G.FocusAlbumType = UI.AlbumType.Guardian;
            Api.Popup.Open(Window.AlbumWindow);
        }))
        {
            Frames = 120,
        };

        Add("AlbumDetailWindow", Window.AlbumDetailWindow, static () => PrepareDetails(Type.가디언, SampleGuardian, 2));
        Add("AlbumDetailWindow-alone", Window.AlbumDetailWindow, static () => PrepareDetails(Type.가디언, SampleGuardian, 2), (72, 520));
        Add("AlbumDetailWindow-land", Window.AlbumDetailWindow, static () => PrepareDetails(Type.가디언, SampleGuardian, 2), (72, 591));
        Add("AlbumDetailWindow-missing", Window.AlbumDetailWindow, static () => PrepareDetails(Type.가디언, 31, 0));
        Add("AlbumDetailWindow-foreign", Window.AlbumDetailWindow, static () => PrepareDetails(Type.가디언, 1, 0));
        Add("AlbumDetailWindow-hero", Window.AlbumDetailWindow, static () => PrepareDetails(Type.마스터, 1, 0));
        Add("AlbumDetailWindow-tale", Window.AlbumDetailWindow, static () => PrepareDetails(Type.스토리, 1, 0));
        Add("AlbumDetailWindow-servant", Window.AlbumDetailWindow, static () =>
        {
            UI.G.FocusAlbumType = UI.AlbumType.Servant;
            // Takes the first MBoss in the list to which guardian type 3 can be attached. At least
            // one must match, or GetId would be called on null and the step would throw.
            UI.G.FocusUnitId = DataBase.Instance!.MapValue.Enemies.EnemyList.Find(static enemy => enemy.eType == T.Map.Enemy.EnemyType.MBoss
                && enemy.IsExistAttachGuardian((GuardianType)3))!.GetId();
        });

        Add("GuideWindow", Window.GuideWindow, static () => SetGuides(6, 3));
        for (var page = E.TutorialType.MainView; page <= E.TutorialType.RaidRanking; page++)
        {
            // The lambda runs after the loop has moved on, so it needs a copy of the page of this
            // round.
            var shown = page;
            this[$"TutorialWindow-{page}"] = new(Backdrop.Make, Account.AfterSomeWeeks, Foreground.Playing(() =>
            {
                // The manager joins the active scene and gets its page before the window is
                // opened.
                Scenes.Active.Add(new SceneObject(nameof(TutorialManager), new TutorialManager()));
                TutorialManager.TutorialType = shown;
                Api.Popup.Open(Window.TutorialWindow);
            }))
            {
                Frames = 60,
            };
        }
    }

    static void SetGuides(int read, int rewarded)
    {
        // SetGuides(6, 3) marks guides 1 to 6 as read and 1 to 3 as rewarded, which leaves 4 to 6
        // read but not rewarded. A count of 0 would mark nothing.
        for (var guide = 1; guide <= read; guide++) Dq.Ask.User.SetGuideRead(UserData.ServerValue, guide);
        for (var guide = 1; guide <= rewarded; guide++) Dq.Ask.User.SetGuideReward(UserData.ServerValue, guide);
    }

    static void PrepareAlbum(UI.AlbumType album)
    {
        UI.G.FocusAlbumType = album;
        for (var index = 1; index <= 7; index++) Dq.Ask.Guardian.AddCostume(Guardians, (GuardianType)index, 1);
        // Guardian 5 already has costume 1 from the loop above, so it ends with costumes 1 to 4,
        // while the other six have one added.
        for (var costume = 2; costume < 5; costume++) Dq.Ask.Guardian.AddCostume(Guardians, (GuardianType)SampleGuardian, costume);
        Guardians.SetBossKillCount(2, (int)Scale.Myth);
        Guardians.SetBossKillCount(4, (int)Scale.Hero);
        Dq.Ask.Master.SetRewardStory(UserData.MasterValue, 2, true);
        Api.Disk.SetBool("AlbumLimit", true);
        Api.Disk.SetBool("AlbumAwakenPet", true);
    }

    static void PrepareDetails(Type type, int index, int costume)
    {
        PrepareAlbum(UI.AlbumType.Guardian);
        UI.G.FocusUnitId = Api.Id.ToId(type, index);
        UI.G.FocusCostume = costume;
        // Uses SampleGuardian and not index, so scenes about another character, such as index 31,
        // get no background of their own here.
        Dq.Ask.CostumeState.SetHaveCostumeBg((GuardianType)SampleGuardian, 2, UserData.CostumeStateValue, true);
    }

    void Add(string name, Window window, Action prepare, params (float, float)[] taps) =>
        Add(name, Foreground.OfPlayer(window, prepare, 120, taps));
}
