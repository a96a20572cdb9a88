using T.Guardian;

namespace T.Ud;

public partial class CostumeState
{
    public const int CostumesPerWord = 9;
    const int FirstCostume = 2, MaxLevel = 10;

    /// Returns the level of a special costume, or 0 if the guardian has none with this number.
    public int GetCostumeInfo(GuardianType type, int costumeIndex)
    {
        if (costumeIndex < FirstCostume) return 0;
        var (word, unit) = Locate(costumeIndex);
        return (int)(GetCostumeInfo((int)type, word) / unit % 100);
    }

    public void SetCostumeInfo(GuardianType type, int costumeIndex, int level)
    {
        if (costumeIndex < FirstCostume || level is < 0 or > MaxLevel) return;
        var (word, unit) = Locate(costumeIndex);
        SetCostumeInfo((int)type, word, GetCostumeInfo((int)type, word) + (level - GetCostumeInfo(type, costumeIndex)) * unit);
    }

    public int GetCostumeBg(GuardianType type) => GetCostumeBg((int)type);

    /// Returns which of the guardian's three fields contains the costume, and the place value of its lower digit.
    static (int Word, long Unit) Locate(int costume)
    {
        var (word, pair) = Math.DivRem(costume - FirstCostume, CostumesPerWord);
        var unit = 1L;
        for (; pair > 0; pair--) unit *= 100;
        return (word, unit);
    }
}
