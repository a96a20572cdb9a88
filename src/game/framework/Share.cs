namespace KZ.Share
{
    /// Options for developers. None is set in the game.
    public sealed partial class C
    {
        public uint DevOptions { get; set; }
        public string? DevOptionsDiplay { get; set; }

        /// Tests another bit than AddDevOptionsFlag sets, because IsFlagTrue counts bits from 1 and AddFlag from 0.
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
