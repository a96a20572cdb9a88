namespace T.Global;

/// How this client behaves: its frame rate, its touches, the look of its numbers.
public sealed partial class Client() : IDqData(Kind.Global_Client)
{
    public int MaterCriticalPercent = 10, DeathSpawnArea = 50;
    public float DeathSpawnLimit = 2;
}
