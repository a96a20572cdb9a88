/*
 * Fills a grid of portraits from the tab that the player picks. OpenWinodw shows the group of tabs
 * for UI.G.FocusAlbumType, restores the dots from disk and selects the first tab of the group.
 * SetMenu then has Entries build one AlbumEntry per portrait, with ownership, grade and ids worked
 * out in advance, and the slots only display them. A press goes through IconClick, which stores
 * the unit and costume in UI.G and opens AlbumDetailWindow.
 */
using T.Db.Guardian;
using T.Guardian;
using T.Lang.UI;
using T.SubId;
using EnemyType = T.Map.Enemy.EnemyType;
using Target = E.SetNewIcon.TargetType;

namespace ForemostUI;

/// Shows all guardians, servants, costumes and story characters. Those that the player does not own are silhouettes.
public sealed class AlbumWindow : PopupWindow
{
    /// <summary>
    /// Tab numbers are also the indexes of _btns and the offsets from Target.AlbumGuardian, so a
    /// change of order affects the saved dots. Tab 0 lists the guardians without a costume.
    /// </summary>
    const int Columns = 5, Awakened = 1, Special = 2, Story = 3, Servants = 4, AwakenedServants = 5;
    const float VisibleRows = 6.4f;

    /// Frames until a requested window is on top.
    const int WindowOpeningFrames = 5;

    /// <summary>
    /// Menu fills this by tab number during Layout, so the length must cover all tabs.
    /// </summary>
    readonly Button[] _btns = new Button[6];
    Element[] _btnPanels;
    RowList<AlbumSlot> _content;

    int _menuIndex;

    /// The frame in which a slot was last pressed.
    int _iconClick;

    static T.Ud.Guardians Ud => UserData.GuardiansValue;
    static Grade HeroGrade => Dq.Game.F.GetMasterGrade(UserData.ServerValue.RebirthCount);

    protected override Element Layout() => Window(Say(LangGuide.Title, 39), CloseBtn, [
        .. _btnPanels =
        [
            Grid(2, [
                Menu(0, Art.Guardians, Say(GuideExplain.가디언)),
                Menu(Awakened, Art.Up, Say(Common.AwakeningCostumes)),
                Menu(Special, Art.Costume, Say(Common.SeasonCostumes)),
                Menu(Story, Art.Library, Say(Common.메인스토리)),
            ]),
            Grid(2, [
                Menu(Servants, Art.Servants, Say(GuideExplain.Text16)),
                Menu(AwakenedServants, Art.Up, Say(Common.AwakenedServants)),
            ]),
        ],
        Tray([_content = Rows<AlbumSlot>(Columns, VisibleRows)]),
    ]);

    Button Menu(int tab, Picture picture, Text name) => _btns[tab] = Choice(picture, name, () => ViewMenu(tab));

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        // A group is shown if its index equals the value of the album type, so the order of
        // _btnPanels must follow that enum.
        for (var i = 0; i < _btnPanels.Length; i++) _btnPanels[i].Shown = i == (int)UI.G.FocusAlbumType;
        // The dots are restored before SetMenu, which clears the dot of the tab it opens. Tab 4,
        // for example, reads the key at AlbumGuardian + 4.
        for (var tab = 0; tab < _btns.Length; tab++)
            _btns[tab].HasNewIcon = Api.Disk.GetBool(C.Ui.NewIconDiskKey[(int)Target.AlbumGuardian + tab], false);
        if (UI.G.FocusAlbumType != UI.AlbumType.None) SetMenu(UI.G.FocusAlbumType == UI.AlbumType.Servant ? Servants : 0);
    }

    void ViewMenu(int tab)
    {
        Api.Popup.Click();
        SetMenu(tab);
    }

    void SetMenu(int tab)
    {
        _menuIndex = tab;
        for (var i = 0; i < _btns.Length; i++) _btns[i].IsSelected = i == tab;
        // Opening a tab clears its dot.
        _btns[tab].HasNewIcon = false;
        Api.NewIcon.Set(Target.AlbumGuardian + tab, false);
        _content.Offset = 0;
        _content.Show(Entries(tab), (slot, entry) => slot.Show(entry, IconClick));
    }

    /// <summary>
    /// For tabs 0 and 1 the tab number is passed on as the costume index. Enumerable.Range takes a
    /// count, so End - 1 numbers starting at 1 stop just before End. In the story tab the hero
    /// comes first and always counts as owned, whatever Hero(0) finds.
    /// </summary>
    static AlbumEntry[] Entries(int tab) => tab switch
    {
        0 or Awakened => [.. Enumerable.Range(1, (int)GuardianType.End - 1).Select(unit => Guardian(unit, tab))],
        Special =>
        [
            .. DataBase.Instance!.GuardiansValue.SpecialCostume.Skip(1)
                .Where(static costume => costume.UnitType is T.Unit.Type.마스터 or T.Unit.Type.가디언)
                .Select(Costume),
        ],
        Story =>
        [
            Hero(0) with { IsOwned = true },
            .. DataBase.Instance!.StoryValue.StoryUnitInfo
                .Where(static unit => unit.Type is not (T.Story.UnitType.None or T.Story.UnitType.나자르))
                .Select(StoryCharacter),
        ],
        _ => [.. Enumerable.Range(1, C.Adventure.MaxServant).Select(unit => Servant(unit, tab == AwakenedServants))],
    };

    static AlbumEntry Costume(SpecialCostume costume) =>
        costume.UnitType == T.Unit.Type.마스터 ? Hero(costume.CostumeIndex) : Guardian(costume.UnitIndex, costume.CostumeIndex);

    static AlbumEntry Guardian(int guardian, int costume)
    {
        // Costume 0 is owned once the guardian is open. Other costumes are looked up one by one,
        // so a guardian can be open while this entry is a silhouette.
        var isOwned = costume == 0 ? Ud.GetIsOpen(guardian) : Dq.Ask.Guardian.HasCostume(Ud, (GuardianType)guardian, costume);
        var portrait = Api.Id.ToId(GetSpriteAtMainUI.UIPanelList__IconGuardian, (GuardianType)guardian, costume, !isOwned);
        return new(portrait, isOwned, Ud.GetRank(guardian), Ud.GetScale(guardian), Api.Id.ToId(T.Unit.Type.가디언, guardian), costume);
    }

    static AlbumEntry Hero(int costume)
    {
        var isOwned = Dq.Ask.Master.HasCostume(UserData.MasterValue, costume);
        // The hero without a costume is never a silhouette, hence the test for costume > 0.
        var portrait = Api.Id.ToId(GetSpriteAtMainUI.UIPanelList__IconMaster, (T.Master.Type)1, costume, costume > 0 && !isOwned);
        return new(portrait, isOwned, HeroGrade, Scale.None, Gd.Master.Master.Id, costume);
    }

    /// Returns the entry of a story character, who is unlocked by claiming the reward of a chapter.
    static AlbumEntry StoryCharacter(T.Db.Story.StoryUnitInfo character)
    {
        var isOwned = Dq.Ask.Master.IsRewardStory(UserData.MasterValue, character.RewardIndex);
        var portrait = Api.Id.ToId(GetSpriteAtForemostUI.UIPanelList__IconStoryUnit, character.Type, 0, !isOwned);
        // A character not yet unlocked is also secret, so unlike a missing costume it cannot be
        // opened in full size.
        return new(portrait, isOwned, Grade.Normal, Scale.None, ((T.Unit.IUnit)character).UnitId(), 0, IsSecret: !isOwned);
    }

    static AlbumEntry Servant(int servant, bool isAwake)
    {
        var grade = Ud.GetServantGrade(servant);
        // A servant counts as awakened once its grade is above Normal. AlbumDetailWindow applies
        // the same rule, so both must change together.
        var isOwned = isAwake ? grade > Grade.Normal : Ud.GetServantOpen(servant);
        var kind = isAwake ? EnemyType.MBossHigh : EnemyType.MBoss;
        // Find returns null if no enemy of this kind is attached to the servant. The entry then
        // gets id 0 and is marked secret, so that id never reaches AlbumDetailWindow.
        var enemy = DataBase.Instance!.MapValue.Enemies.EnemyList.Find(enemy =>
            enemy.eType == kind && enemy.IsExistAttachGuardian((GuardianType)servant));
        var portrait = Api.Id.ToId(GetSpriteAtMainUI.UIPanelList__IconBoss, (GuardianType)servant, isAwake ? 1 : 0, !isOwned);
        return new(portrait, isOwned, grade, Scale.None, enemy?.GetId() ?? 0, 0, IsSecret: enemy is null);
    }

    void IconClick(AlbumEntry entry)
    {
        // If several slots are pressed at once, only the first counts. The others are ignored until its window has closed.
        if (UI.G.TopWindow != Type || Clock.Frame - _iconClick < WindowOpeningFrames) return;
        Api.Popup.Click(!entry.IsSecret);
        // Returns before _iconClick is set, so a press on a secret slot does not block the next
        // press.
        if (entry.IsSecret) return;
        // After a press in frame 100, presses up to frame 104 are ignored, even if the new window
        // is not on top yet.
        _iconClick = Clock.Frame;
        // Both values must be set before the window opens, because AlbumDetailWindow reads them in
        // OpenWinodw.
        UI.G.FocusUnitId = entry.UnitId;
        UI.G.FocusCostume = entry.Costume;
        Api.Popup.Open(E.WindowType.AlbumDetailWindow);
    }
}
