namespace KZ.Share
{
    /// Options for developers; none is set while the game runs.
    public sealed partial class C
    {
        public uint DevOptions { get; set; }
        public string? DevOptionsDiplay { get; set; }

        // The test counts bits from 1, setting and clearing from 0, as all flag words here do.
        public bool HasDevOptions(K.DevOptions option) => Math.F.IsFlagTrue(DevOptions, (int)option);
    }

    public static class G
    {
        public static C Configures { get; } = new();
    }
}

namespace KZ.Share.K
{
    public enum DevOptions { None, CheckHashValid, MakeFlagDisplay, End }
}
