using static Wandlight.Layout.Build;

namespace MainUI;

partial class MainUIScene
{
    protected override Element Layout()
    {
        var timer = new Timer();
        return Layers([
            Panel(Frames.Battlefield, [
                [ Counter(TextType.Gold, Art.Coin), Counter(TextType.Ruby, Art.Ruby), Space(), Counter(TextType.DPS, Art.Swords) ],
                Panel(Frames.Value, [[ Icon(Art.Flag), Number(TextType.Stage).Named("Tuto_Stage"), new StageBar(), new Round() ]]),
                new EnemyStatus(timer),
                timer,
                [ new SkillState(), new TAPSkillState() ],
            ]).At(Spot.Top),
            Column(0, [ new SkillBtnPanel(), menu ]).Wide(Screen.Width).At(Spot.Bottom),
            new MonsterScript(), new ImageTexts(), new SkillStoneCutIn(), new CutIn(), new Warning(),
        ]).OnCanvas();
    }

    static Label Number(TextType type)
    {
        var label = Label();
        _ = new MainUIText(type, label);
        return label;
    }

    static Amount Counter(TextType type, Picture picture) => Purse(Image(picture), Number(type));
}
