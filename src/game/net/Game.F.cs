namespace Dq.Game;

public static partial class F
{
    public static int GetMaxRelicCount() => KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo ? 40 : 41;
}
