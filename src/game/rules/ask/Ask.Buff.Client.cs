using T.Master;

namespace Dq;

public static partial class Ask
{
    public static partial class Buff
    {
        /// Where the hero is now: what newcomers get grows with the stage.
        public static int GetValue(BuffKind kind) => GetValue(kind, UserData.MapValue.CurrentStage);
    }
}
