using System.Reflection;

namespace Gallery;

/// The texts of the sample screens, each under its name in interface.tsv.
public static class L
{
    public static Text
        Options, Sound, Master, Music, Effects, Voices, Language, Coupon, CouponHint, Redeem, LinkAccount, CloudSave, Credits, LogOut, Version,
        Stage, Boss, Guardians, Heroes, Equipment, Dungeons, Shop, Level, LevelUp, Hire, Max, PerSecond, Plus,
        SummonTen, SummonCost, Summon, Cancel, SummonResult, SummonAgain, Done, New, SureLegend,
        Bag, Stones, Runes, All, Wear, TakeOff, Enhance, Lock, Unlock, WornBy, NotWorn, None, DamageUp, CriticalUp,
        Human, Elf, Fairy, Undead, Shadow, Common, Rare, Epic, Legend, Myth;

    static L()
    {
        var table = new SampleTexts("interface");
        foreach (var field in typeof(L).GetFields(BindingFlags.Public | BindingFlags.Static)) field.SetValue(null, Text.Of(table, table.RowOf(field.Name)));
    }
}

/// Rows of a name, Korean and English.
public sealed class SampleTexts(string name) : TextTable
{
    readonly string[][] _rows = [.. File.ReadLines(Path.Combine(AppContext.BaseDirectory, "texts", $"{name}.tsv")).Select(line => line.Split('\t'))];

    public static bool Korean { get; set { field = value; Text.LanguageChanged(); } }

    public int RowOf(string name) => Array.FindIndex(_rows, r => r[0] == name);
    public override string Read(int row) => _rows[row][Korean ? 1 : 2];
}

/// Names of what lives and lies in the world.
public static class Things
{
    static readonly SampleTexts Names = new("things");

    public static Text Name(int row) => Text.Of(Names, row);
}

public static class Numbers
{
    public static Text Percent(float share) => Text.Verbatim($"{share * 100:0}");

    /// 1,350 or 48.2M
    public static Text Short(double value)
    {
        if (value < 100_000) return Text.Number((long)value);
        var power = Math.Min((int)Math.Log10(value) / 3, 5);
        var digits = value / Math.Pow(1000, power);
        return Text.Verbatim(digits.ToString(digits < 10 ? "0.00" : digits < 100 ? "0.0" : "0") + " KMBTQ"[power]);
    }
}
