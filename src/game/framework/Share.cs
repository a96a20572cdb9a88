namespace KZ.Share
{
    /// Options for developers; none is set while the game runs.
    public sealed class C
    {
        public uint DevOptions { get; set; }
        public string? DevOptionsDiplay { get; set; }

        public void SetDevOptionsDiplay(string text) => DevOptionsDiplay = text;

        public void SetDevOptions(uint flags) => (DevOptions, DevOptionsDiplay) = (flags, "");

        // The test counts bits from 1, setting and clearing from 0, as all flag words here do.
        public bool HasDevOptions(K.DevOptions option) => Math.F.IsFlagTrue(DevOptions, (int)option);
        public void AddDevOptionsFlag(K.DevOptions option) => SetDevOptions(Math.F.AddFlag(DevOptions, (int)option));
        public void RemoveDevOptionsFlag(K.DevOptions option) => SetDevOptions(Math.F.RemoveFlag(DevOptions, (int)option));
    }

    public static class G
    {
        public static C Configures { get; } = new();
    }

    public sealed class Config
    {
        public enum DevOptions { None, CheckHashValid, MakeFlagDisplay, End }
    }
}

namespace KZ.Share.K
{
    public enum DevOptions { None, CheckHashValid, MakeFlagDisplay, End }
}
