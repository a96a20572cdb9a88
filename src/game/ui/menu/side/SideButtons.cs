namespace MainUI;

/// The ways out of the battle, below each other. Those that this edition lacks leave no gap.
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
