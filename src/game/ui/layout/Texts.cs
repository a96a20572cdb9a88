using System.Runtime.CompilerServices;
using MainType = T.Id.MainType;

namespace Wandlight.Layout;

/// The game's texts, for labels. A label updates its text when the language changes. Text.With inserts values.
public static class Texts
{
    /// For example Say(Common.Voice) or Say(AlertMessage.ExitGame).
    public static Text Say<TName>(TName text) where TName : struct, Enum => Text.Of(Named<TName>.Rows, Unsafe.BitCast<TName, int>(text));

    /// For example Say(LangGuardian.Name, 7) for the name of guardian 7.
    public static Text Say<TTable>(TTable table, int row) where TTable : struct, Enum =>
        Text.Of(Group<TTable>.Tables[Unsafe.BitCast<TTable, int>(table)], row);

    /// For example Say(LangGuardianCostume.Title, 7, 2) for the name of costume 2 of guardian 7.
    public static Text Say<TTable>(TTable table, int unit, int costume) where TTable : struct, Enum =>
        Say(table, unit * R.Lang.Costumes + costume);

    public static Text InBrackets(Text text) => Text.Verbatim(C.Ui.BracketFormat).With(text);

    const long BriefLimit = 10_000, ShortLimit = 10_000_000;

    static readonly Text[] s_short =
        [.. C.Ui.GameValueGrade.Select(static (unit, grade) => Text.Verbatim(grade == 0 ? "{0:n0}" : "{0:n0}" + unit))];
    static readonly Text[] s_brief = [.. C.Ui.GameValueGrade.Select(static unit => Text.Verbatim("{0:0.#}" + unit))];

    /// Shortens large numbers, so that prices and damage fit into a row: 9,876,543, but 12,345K.
    public static Text Short(long value)
    {
        if (value < ShortLimit) return Text.Number(value);
        var length = Utl.Number.NumberLength(value);
        var grade = Dq.Game.F.GetGameValueGrade(ref value, ref length);
        return s_short[grade].With(value);
    }

    /// For places as small as a round button: 9,999, 12K, 1.2M. Rounds down.
    public static Text Brief(long value)
    {
        if (value < BriefLimit) return Text.Number(value);
        var (grade, unit) = (0, 1L);
        for (; value / unit >= 1000 && grade < s_brief.Length - 1; unit *= 1000) grade++;
        var tenths = value / (unit / 10);
        return s_brief[grade].With(tenths < 100 ? tenths / 10d : tenths / 10);
    }

    sealed class Rows(MainType group, int table) : TextTable
    {
        public override string Read(int row) => R.Lang.Text(R.Lang.Group(group), table, row);

        /// Returns the file and the table that contain the text. Inspector prints them.
        public override string ToString() =>
            $"in {group}.tsv [{typeof(T.SubId.LangUI).Assembly.GetType($"T.SubId.{group}")!.GetEnumName(table)}]";
    }

    /// A group has the same name as the enumeration of its tables.
    static class Group<TTable> where TTable : struct, Enum
    {
        internal static readonly Rows[] Tables = Array.ConvertAll(Enum.GetValues<TTable>(), static table =>
            new Rows(Enum.Parse<MainType>(typeof(TTable).Name), Unsafe.BitCast<TTable, int>(table)));
    }

    /// T.Lang.UI.Common names the rows of LangUI.Common.
    static class Named<TName> where TName : struct, Enum
    {
        internal static readonly Rows Rows = Find(typeof(TName).Namespace!.Replace("T.Lang.", "Lang"));

        static Rows Find(string group)
        {
            var tables = typeof(T.SubId.LangUI).Assembly.GetType($"T.SubId.{group}")!;
            return new(Enum.Parse<MainType>(group), (int)Enum.Parse(tables, typeof(TName).Name));
        }
    }
}
