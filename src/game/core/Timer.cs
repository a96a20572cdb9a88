using T.Timer;

namespace Dq;

/// The clock of the battle. With DependanceAnimation, it stops during animations, tutorials and changes of the stage.
public static partial class Timer
{
    static State gState;

    public static State GetState() => gState;
    public static void SetState(State state) => gState = state;

    public static float DeltaTime(T.Timer.Type type) =>
        type == T.Timer.Type.DependanceAnimation && gState != State.Default ? 0 : Clock.Delta;
}
