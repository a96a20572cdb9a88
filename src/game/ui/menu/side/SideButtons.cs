namespace MainUI;

/// The ways out of the battle, below each other. Those that this edition lacks leave no gap.
public sealed class SideButtons : Behaviour
{
    protected override Element Layout() => Column([
        new EventBtn(),
        new GachaBtn(),
        new CafeBtn(),
        new ZenDeskBtn(),
        new FaceBookkBtn(),
        new GoogleBtn(),
        new GameCenterBtn(),
    ]);
}
