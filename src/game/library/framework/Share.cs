namespace KZ.Share;

partial class C
{
    public void SetDevOptionsDiplay(string text) => DevOptionsDiplay = text;

    public void SetDevOptions(uint flags) => (DevOptions, DevOptionsDiplay) = (flags, "");
    public void AddDevOptionsFlag(K.DevOptions option) => SetDevOptions(Math.F.AddFlag(DevOptions, (int)option));
    public void RemoveDevOptionsFlag(K.DevOptions option) => SetDevOptions(Math.F.RemoveFlag(DevOptions, (int)option));
}

public sealed class Config
{
    public enum DevOptions { None, CheckHashValid, MakeFlagDisplay, End }
}
