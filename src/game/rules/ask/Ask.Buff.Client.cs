using T.Master;

namespace Dq;

public static partial class Ask
{
    public static partial class Buff
    {
        /// Returns the value at the current stage, on which the newcomers' buffs depend.
        public static int GetValue(BuffKind kind) => GetValue(kind, UserData.MapValue.CurrentStage);
    }
}
