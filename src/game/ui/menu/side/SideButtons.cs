namespace MainUI;

/// The round buttons at the right edge of the battle. Hidden buttons leave no gap.
public sealed class SideButtons : Behaviour
{
    protected override Element Layout() => Column([
        new CafeBtn(),
        new ZenDeskBtn(),
        new GachaBtn(),
        new EventBtn(),
        new FaceBookkBtn(),
        new GoogleBtn(),
        new GameCenterBtn(),
    ]);
}
