namespace MainUI;

partial class MainUIScene
{
    protected override Element Layout()
    {
        var timer = new Timer();
        return Layers([
            Panel(Frames.Battlefield, [
                new TopValues(GoldChargeWindow),
                new EnemyStatus(timer),
                timer,
                Layers([ Row([ new GoldStorageUpgradeBtn(), new CashSkillIcon(), new SkillState(), new TAPSkillState() ]).At(Spot.TopLeft), Column(Sizes.Near, [ Ways(), new SideButtons() ]).At(Spot.TopRight) ]),
            ]).At(Spot.Top),
            Column(0, [ Panel(Frames.Battlefield, [[ Space(), _cBtn = new() ]]), new PartySetPanel(new SkillBtnPanel()), menu ]).Wide(Screen.Width).At(Spot.Bottom),
            new MonsterScript(), new ImageTexts(), new SkillStoneCutIn(), new CutIn(), new Warning(),
        ]).OnCanvas();
    }

    MenuBtnsView Ways() => new([
        RoundButton(Art.Castle, ShowGameLobby), RoundButton(Art.Picture("things/clipboard"), () => OpenPopup(nameof(E.WindowType.MissionsWindow))),
        RoundButton(Art.Picture("things/compass"), OpenSubContentsWindow), RoundButton(Art.Gear, () => OpenPopup(nameof(E.WindowType.OptionWindow))),
    ]);
}
