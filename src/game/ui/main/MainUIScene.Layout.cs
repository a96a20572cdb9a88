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
                Layers([ Row([ new GoldStorageUpgradeBtn(), new SkillState(), new TAPSkillState() ]).At(Spot.TopLeft), new SideButtons() ]),
            ]).At(Spot.Top),
            Column(0, [ Panel(Frames.Battlefield, [[ Space(), _cBtn = new() ]]), new SkillBtnPanel(), menu ]).Wide(Screen.Width).At(Spot.Bottom),
            new MonsterScript(), new ImageTexts(), new SkillStoneCutIn(), new CutIn(), new Warning(),
        ]).OnCanvas();
    }
}
