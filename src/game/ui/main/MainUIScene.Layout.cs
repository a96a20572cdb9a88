/*
 * Arranges the main screen: values, enemy status and buttons at the top, and the challenge button,
 * the party panel and the given menu at the bottom. It also creates _cBtn, so it must run before
 * RegisterChallengeEvents, which uses that field.
 */
using Target = E.SetNewIcon.TargetType;

namespace MainUI;

partial class MainUIScene
{
    const float BelowBars = 270;

    Warning _warning;

    /// <summary>
    /// The entries are evaluated in order: _warning is created where its Light is placed, and the
    /// last entry reuses the same object.
    /// </summary>
    protected override Element Layout() => Layers([
        Panel(Frames.Battlefield, [
            new TopValues(GoldChargeWindow),
            new EnemyStatus(),
            Layers([
                Column(Sizes.SmallGap, [
                    Row([new GoldStorageUpgradeBtn(), new CashSkillIcon(), new SkillState(), new TAPSkillState()]),
                    new RewardButtons(),
                ]).At(Spot.TopLeft).Named("Tuto_Nazar_TopBtns"),
                Column(Sizes.SmallGap, [WindowButtons(), [Space(), new SideButtons()]]).At(Spot.TopRight),
            ]),
        ]).Wide(Screen.Width).At(Spot.Top),
        (_warning = new()).Light,
        Column(0, [
            Panel(Frames.Battlefield, [[Space(), _cBtn = new()]]),
            new PartySetPanel(new SkillBtnPanel()),
            menu,
        ]).Wide(Screen.Width).At(Spot.Bottom),
        new ServantRaidPanel(),
        new TinkerBellBtn(),
        new MonsterScript(BelowBars),
        new ImageTexts(),
        new SkillStoneCutIn(),
        new CutIn(),
        _warning,
    ]).OnCanvas();

    MenuBtnsView WindowButtons() => new([
        NewIcon.On(RoundButton(Art.Castle, ShowGameLobby), NewIcon.Album),
        NewIcon.On(WindowButton(Art.Missions, E.WindowType.MissionsWindow), Target.Achievement, Target.MissionPoint),
        NewIcon.On(RoundButton(Art.Compass, OpenSubContentsWindow),
            Target.Raid, Target.RaidEx, Target.MiniEx, Target.Story, Target.TutorialLock),
        WindowButton(Art.Gear, E.WindowType.OptionWindow),
    ]);

    /// <summary>
    /// The window travels as the name of its enum value, such as OptionWindow, because OpenPopup
    /// parses the name back.
    /// </summary>
    Button WindowButton(Picture picture, E.WindowType window) => RoundButton(picture, () => OpenPopup($"{window}"));
}
