/*
 * Checks the library window, the album with its guardians, servants and story characters, and the
 * detail window with costumes and backgrounds. The checks write ownership, ranks or rewards into
 * the player's record, open a window, press portraits or tabs, and compare the shown words, the
 * open windows and the focused unit. The album windows learn what to show from
 * UI.G.FocusAlbumType, FocusUnitId and FocusCostume, so these are set before opening. Slots and
 * Figure search the scene at each use, which lets them find the current elements after a window
 * has closed or changed its tab.
 */
using ForemostUI;
using GameLobby;
using T.Guardian;
using Wandlight.Layout;
using Xunit;
using Signs = Wandlight.Layout.Art;
using Type = T.Unit.Type;

namespace Checks.Popups;

/// The library and the albums.
public sealed class LibraryChecks : WindowTest
{
    static T.Ud.Guardians Guardians => UserData.GuardiansValue;
    static T.Ud.Server Account => UserData.ServerValue;

    /// <summary>
    /// Lists the portraits in reading order, from top to bottom and then from left to right.
    /// Heights are rounded, so that tiny differences within a row do not break its order. On the
    /// guardian tab, Slots[1] is therefore guardian 2.
    /// </summary>
    static AlbumSlot[] Slots =>
        [.. Scenes.GetAll<AlbumSlot>()
            .Where(static slot => slot.Active)
            .OrderByDescending(static slot => MathF.Round(((Element)slot).Middle.Y))
            .ThenBy(static slot => ((Element)slot).Middle.X)];

    /// <summary>
    /// Taps the middle of the element and then lets frames pass. Callers that wait for a window to
    /// open pass 20 or 30 instead of 12.
    /// </summary>
    static void Press(Element at, int frames = 12)
    {
        Headless.Tap(at.Middle);
        Headless.Run(frames);
    }

    static void OpenAlbum(UI.AlbumType album)
    {
        UI.G.FocusAlbumType = album;
        Open(E.WindowType.AlbumWindow);
    }

    /// Twelve guardians, three of them awakened, and two more costumes, one of which does not count.
    [Fact]
    public void The_library_shows_the_size_and_the_bonuses_of_the_collection()
    {
        for (var guardian = 1; guardian <= 12; guardian++)
        {
            Guardians.SetIsOpen(guardian, true);
            // Guardian 1 is platinum and 2 and 3 are silver, which makes the three awakened ones;
            // 4 to 12 stay normal.
            Guardians.SetRank(guardian, guardian == 1 ? Grade.Platinum : guardian < 4 ? Grade.Silver : Grade.Normal);
        }
        Dq.Ask.Guardian.AddCostume(Guardians, (GuardianType)5, 2);
        Dq.Ask.Guardian.AddCostume(Guardians, (GuardianType)5, 3);
        Open(E.WindowType.LibraryWindow);
        Assert.Contains("Collection: damage +60%", Words);
        Assert.Contains("Collection: damage +50%", Words);
        // Takes the number before the first space of each text that ends with the unit, in the
        // order of Words, so the expected list depends on the order of the rows.
        string[] counts = [.. Words.Where(static word => word.EndsWith("PCS</color>")).Select(static word => word.Split(' ')[0])];
        Assert.Equal(["12", "5", "3", "1", "1", "0", "0"], counts);
    }

    /// The reward of the current day, the fourth, is not checked yet.
    [Fact]
    public void The_library_opens_again_after_the_attendance_rewards()
    {
        (Account.NewbiAttendPosition, Account.AttendPosition) = (21, 4);
        UserData.MapValue.CurrentStage = 40;
        for (var guide = 1; guide <= C.Guide.EndGuideChapter; guide++) Dq.Ask.User.SetGuideReward(Account, guide);
        Open(E.WindowType.LibraryWindow);
        Press("Daily gift");
        Headless.Run(20);
        // Both windows are compared together: the library has to give way while the rewards are
        // open, and it has to return after "OK" without being opened by the check.
        Assert.Equal((true, false), (IsOpen<AttendRewardWindow>(), IsOpen<LibraryWindow>()));
        // With the position at 4, only days 1 to 3 carry a check mark. Marks that exist but are
        // disabled are not counted.
        Assert.Equal(3, Scenes.GetAll<Image>().Count(static image => image.Enabled && image.Picture == Signs.Picture("things/check")));
        Press("OK");
        Headless.Run(20);
        Assert.Equal((false, true), (IsOpen<AttendRewardWindow>(), IsOpen<LibraryWindow>()));
    }

    [Fact]
    public void Opening_a_tab_of_the_album_clears_only_its_own_dot()
    {
        string[] keys = ["AlbumGuardian", "AlbumAwaken", "AlbumStory"];
        foreach (var key in keys) Api.Disk.SetBool(key, true);
        Scenes.Active.Add(new Host().Object);
        Headless.Run(2);
        OpenAlbum(UI.AlbumType.Guardian);
        // The album opens on the guardian tab, which clears the first key only. The other two stay
        // until their own tabs are opened.
        Assert.Equal([false, true, true], keys.Select(static key => Api.Disk.GetBool(key, false)));
        // Season costumes have no dot because none of the three keys stands for them.
        Assert.Equal(
            (false, true, false, true),
            (Find("Guardian").HasNewIcon, Find("Awakening costumes").HasNewIcon, Find("Season costumes").HasNewIcon,
                Find("Main story").HasNewIcon));
        Press("Main story");
        Assert.Equal([false, true, false], keys.Select(static key => Api.Disk.GetBool(key, false)));
    }

    /// Has the dot for the albums, like the main screen.
    sealed class Host : Behaviour
    {
        protected override Element Layout() => MainUI.NewIcon.On(Build.RoundButton(Signs.Castle, static () => { }), MainUI.NewIcon.Album);
    }

    [Fact]
    public void A_portrait_in_the_album_opens_its_character()
    {
        Guardians.SetIsOpen(2, true);
        OpenAlbum(UI.AlbumType.Guardian);
        Headless.Tap(((Element)Slots[1]).Middle);
        // A single frame leaves the detail window still opening when the next tap arrives.
        Headless.Run(1);
        // The second press is ignored.
        Headless.Tap(((Element)Slots[2]).Middle);
        Headless.Run(30);
        // The focus must be guardian 2 from the first tap; if the second had counted, it would be
        // 3.
        Assert.Equal((Api.Id.ToId(Type.가디언, 2), 0), (UI.G.FocusUnitId, UI.G.FocusCostume));
        Assert.Contains(Dq.Game.F.GetCostumeName(Type.가디언, 2, 0), Words);
        Api.Popup.Close();
        Headless.Run(12);
        Press((Element)Slots[2], 30);
        Assert.Equal(Api.Id.ToId(Type.가디언, 3), UI.G.FocusUnitId);
        Assert.Equal([], Headless.Errors);
    }

    /// The first press comes while the album is still opening.
    [Fact]
    public void An_ignored_press_in_the_album_does_not_block_the_next_one()
    {
        UI.G.FocusAlbumType = UI.AlbumType.Guardian;
        // Opens the album directly and waits for only a few short frames, because the tap has to
        // arrive before the opening is finished.
        Api.Popup.Open(E.WindowType.AlbumWindow);
        Headless.Run(6, .01);
        Headless.Tap(((Element)Slots[0]).Middle);
        Headless.Run(20);
        // The early tap must not take effect later either, so 20 more frames pass before this is
        // checked.
        Assert.False(IsOpen<AlbumDetailWindow>());
        Press((Element)Slots[1], 20);
        Assert.Equal((true, UnitOf(2)), (IsOpen<AlbumDetailWindow>(), UI.G.FocusUnitId));
    }

    /// The reward of chapter 2 unlocks the first character. Nazar is not in the album.
    [Fact]
    public void Story_characters_are_unlocked_by_the_reward_of_their_chapter()
    {
        Dq.Ask.Master.SetRewardStory(UserData.MasterValue, 2, true);
        OpenAlbum(UI.AlbumType.Guardian);
        Press("Main story");
        Headless.Run(6);
        Assert.Equal(4, Slots.Length);
        Press((Element)Slots[2], 20);
        // The locked portrait is tried first, while no detail window is open that could be
        // mistaken for its result.
        Assert.False(IsOpen<AlbumDetailWindow>());
        Press((Element)Slots[1], 20);
        Assert.True(IsOpen<AlbumDetailWindow>());
        Assert.Contains("Senagel", Words);
    }

    [Fact]
    public void Each_servant_has_a_page_in_the_album()
    {
        OpenAlbum(UI.AlbumType.Servant);
        foreach (var tab in new[] { "Servants", "Awakened servants" })
        {
            Press(tab);
            // Samples the portraits 0, 7, 14, 21 and 28 on each tab, so each tab needs at least 29
            // of them. The texts are numbered from 1, hence i + 1 below.
            for (var i = 0; i < 30; i += 7)
            {
                Press((Element)Slots[i], 20);
                Assert.Contains(
                    tab == "Servants" ? R.Lang.Text(T.SubId.LangMBoss.Detail, i + 1) : R.Lang.Text(T.SubId.LangMBossHigh.Detail, i + 1),
                    Words);
                Api.Popup.Close();
                Headless.Run(12);
            }
        }
        Assert.Equal([], Headless.Errors);
    }

    /// The character (0 is the hero) and the costume; the owner and the number of the background.
    [Theory]
    [InlineData(7, 0, 7, 0)]
    [InlineData(7, 1, 7, 1)]
    [InlineData(0, 0, 0, 0)]
    [InlineData(0, 4, 23, 4)]
    [InlineData(0, 5, 5, 6)]
    [InlineData(17, 4, 17, 4)]
    [InlineData(26, 6, 20, 4)]
    public void Each_costume_has_a_background(int character, int costume, int owner, int background)
    {
        var unit = character == 0 ? Api.Unit.GetById(Gd.Master.Master.Id) : Api.Unit.Get(Type.가디언, character);
        // The background can belong to another guardian and have another number than the costume:
        // costume 5 of the hero uses background 6 of guardian 5, and costume 6 of guardian 26 uses
        // background 4 of guardian 20.
        Assert.Equal(((GuardianType)owner, background), AlbumBg.Of(unit!, costume));
    }

    /// The locked button opens the window that sells the background, and shows the background after the purchase.
    [Fact]
    public void A_missing_background_can_be_bought_from_the_album()
    {
        Guardians.SetIsOpen(5, true);
        UI.G.FocusAlbumType = UI.AlbumType.Guardian;
        UI.G.FocusUnitId = UnitOf(5);
        UI.G.FocusCostume = 0;
        Open(E.WindowType.AlbumDetailWindow);
        Headless.Run(30);
        // Finds the tab through its lock picture and keeps the button around it, so that the same
        // button can be pressed again after the purchase without relying on the lock.
        var tab = Scenes.GetAll<Image>()
            .First(static image => image.Active
                && image.Picture == Signs.Lock
                && image.Object.GetInParents<AlbumDetailWindow>() is not null).Object.GetInParents<Button>()!;
        Press(tab, 30);
        Assert.True(IsOpen<UnEquipWindow>());
        Api.Popup.Close();
        // Stands for the purchase. The background is entered in the record before the event,
        // because the window has to find it there when it is told of the change.
        Dq.Ask.CostumeState.SetHaveCostumeBg((GuardianType)5, 0, UserData.CostumeStateValue, true);
        Api.Events.AddEvent(E.ChangedHaveBg.GetFromPool(BgSelectType.Guardian));
        Headless.Run(40);
        Press(tab, 30);
        // The same press now selects the tab instead of offering the background for sale.
        Assert.Equal((false, true), (IsOpen<UnEquipWindow>(), tab.IsSelected));
    }

    /// <summary>
    /// Sets only the unit. The kind of album, and the costume where it matters, must be set by the
    /// caller beforehand.
    /// </summary>
    static void OpenDetails(int unit)
    {
        UI.G.FocusUnitId = unit;
        Open(E.WindowType.AlbumDetailWindow);
        Headless.Run(30);
    }

    /// <summary>
    /// The figure is recognised only by its width, as the first button wider than 400, so a change
    /// to the layout can make this find another button or none.
    /// </summary>
    static Button Figure => Scenes.GetAll<AlbumDetailWindow>()[0].Object.GetAll<Button>().First(static button => button.Size.X > 400);
    /// <summary>
    /// Counts the enabled pictures on the figure: one at rest, and two while it reacts to a touch.
    /// </summary>
    static int Faces => Figure.Object.GetAll<Image>().Count(static image => image.Enabled);

    /// Costume 0 counts as owned even if the guardian has not been hired.
    [Theory]
    [InlineData(false, 1), InlineData(true, 2)]
    public void Only_hired_guardians_react_to_a_touch(bool isHired, int faces)
    {
        Guardians.SetIsOpen(5, isHired);
        UI.G.FocusAlbumType = UI.AlbumType.Guardian;
        UI.G.FocusCostume = 0;
        OpenDetails(UnitOf(5));
        Headless.Tap(Figure.Middle);
        Headless.Run(2);
        Assert.Equal(faces, Faces);
    }

    /// The words of the last servant are not shown again.
    [Fact]
    public void A_servant_in_the_album_speaks_only_when_touched()
    {
        Guardians.SetServantGrade(1, Grade.Normal);
        UI.G.FocusAlbumType = UI.AlbumType.Servant;
        // A servant is focused by the id of its enemy data, so this looks for the MBoss that can
        // be attached to guardian 1. The check needs such an entry to exist.
        OpenDetails(DataBase.Instance!.MapValue.Enemies.EnemyList.Find(static enemy => enemy.eType == T.Map.Enemy.EnemyType.MBoss
            && enemy.IsExistAttachGuardian((GuardianType)1))!.GetId());
        Headless.Tap(Figure.Middle);
        Headless.Run(4);
        Assert.True(HasBalloon());
        Api.Popup.Close();
        Headless.Run(4);
        // The focus has not been changed by the check, so the same servant opens again, and its
        // earlier words must be gone without another touch.
        Open(E.WindowType.AlbumDetailWindow);
        Assert.False(HasBalloon());
        // A monster speaks in the battle behind the album.
        Api.Events.AddEvent(E.MonsterScript.GetFromPool(false, 2, false));
        Headless.Run(4);
        Assert.False(HasBalloon());

        // Looks only at the balloon inside the detail window, so one that appears in the battle
        // behind it does not count.
        static bool HasBalloon() =>
            Scenes.GetAll<AlbumDetailWindow>()[0].Object.GetAll<MainUI.MonsterScript>()[0].Object.GetAll<Label>()
                .Any(static words => words.Active);
    }
}
