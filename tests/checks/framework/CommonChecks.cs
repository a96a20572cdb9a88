/*
 * Checks the shared helpers for enumerations, comparisons, ranges, lists and sprites, mostly with
 * tables of inputs and results. Many expected numbers are fixed on purpose, because stored data
 * depends on them. Most checks only call static methods; the one for ranges also redirects
 * Dev.Output for a moment to catch the warnings.
 */
using System.Numerics;
using Utl;
using Xunit;

namespace Checks;

public class CommonChecks
{
    [Fact]
    public void The_range_of_an_enumeration_leaves_out_None_and_End()
    {
        (Type Type, int Begin, int End)[] cases =
        [
            (typeof(MainUI.MenuType), 0, 13), (typeof(T.Guardian.GuardianType), 1, 41), (typeof(T.Id.MainType), 1, 49),
            (typeof(T.Master.BuffKind), 1, 9), (typeof(T.Master.Type), 1, 2), (typeof(T.SubId.LangTutorial), 1, 30),
            (typeof(T.SubId.UIPanelList), 0, 95), (typeof(T.SubId.Event), 0, 27),
            (typeof(ForemostUI.MissionsWindow.ButtonState), 0, 4),
        ];
        // The type is part of both tuples so that a failure names the enumeration.
        foreach (var (type, begin, end) in cases) Assert.Equal((type, new Common.Range(begin, end)), (type, Common.EnumRange(type)));
    }

    /// Texts, saves and the server depend on these numbers.
    [Fact]
    public void Enumerations_keep_the_numbers_of_their_values()
    {
        // New values must be added after these.
        (Enum Last, int Number)[] lasts =
        [
            (T.Server.Msg.괴도_루시퍼, 96), (T.Server.MsgPurpose.골든위크_월정액, 41), (T.Storage.StoreItemType.골든_위크_월정액, 65),
            (T.Relic.RelicType.사신TotalDPSUp, 42), (T.Achievement.ChallengeMissionType.샤이닝스타_110점달성, 47),
            (T.Option.Country.Global2, 60), (KZ.Tutorial.Tutorial.Step_28_계정_연동, 29), (E.WindowType.GachaCountWindow, 77),
            (T.Lang.UI.Common.승급, 172), (T.Lang.UI.AlertMessage.SuccessfulExchangeSummonPotion, 144), (T.Lang.UI.GuideExplain.Text90, 90),
        ];
        foreach (var (last, number) in lasts) Assert.Equal((last, number), (last, Convert.ToInt32(last)));
        // Distinct counts numbers and not names, so two names for one number count once.
        foreach (var (type, count) in new[] { (typeof(T.Cash.Type), 69), (typeof(T.Server.Err), 62), (typeof(P.Packet), 62) })
            Assert.Equal((type, count), (type, Enum.GetValuesAsUnderlyingType(type).Cast<int>().Distinct().Count()));
        var ids = typeof(T.SubId.Event).Assembly.GetTypes()
            .Where(type => type is { IsEnum: true, Namespace: "T.SubId" or "T.IdIndexType" }
                || type == typeof(T.Id.MainType)
                || type == typeof(T.Id.Category));
        // Counts names over all these enumerations together, so adding a value to one of them
        // changes this sum.
        Assert.Equal(855, ids.Sum(type => Enum.GetNames(type).Length));
    }

    [Fact]
    public void Tiny_differences_are_ignored()
    {
        // The comparisons only ever raise the flag: one flag can collect several of them, and
        // equal values leave an earlier true as it is. The last case checks this with before set
        // to true.
        static bool Differs(Comparison compare, bool before = false)
        {
            compare(ref before);
            return before;
        }
        (bool, bool)[] cases =
        [
            (Differs((ref f) => Common.IsDifference(1f, 1.00005f, ref f)), false),
            (Differs((ref f) => Common.IsDifference(0f, .0001f, ref f)), false),
            (Differs((ref f) => Common.IsDifference(1f, 1.001f, ref f)), true),
            (Differs((ref f) => Common.IsDifference(double.NaN, 1, ref f)), false),
            (Differs((ref f) => Common.IsDifference(null, "", ref f)), true),
            (Differs((ref f) => Common.IsDifference(new Vector3(1, 2, 3), new(1, 2, 3.1f), ref f)), true),
            (Differs((ref f) => Common.IsDifference(1, 1, ref f), before: true), true),
        ];
        Assert.All(cases, c => Assert.Equal(c.Item2, c.Item1));
    }

    /// <summary>
    /// Needed because Action cannot take a parameter by reference.
    /// </summary>
    delegate void Comparison(ref bool found);

    /// <summary>
    /// The maximum is exclusive: 10 in the range 0 to 10 becomes 9. If the minimum equals the
    /// maximum, no value fits, so 5 is returned unchanged with a warning.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 10, 9, "값10은 최대값10")]
    [InlineData(-1, 0, 10, 0, "값-1은 최소값0")]
    [InlineData(5, 7, 7, 5, "최소값 7이 최대값7")]
    [InlineData(5, 0, 10, 5, null)]
    public void A_value_outside_its_range_is_corrected_and_reported(int value, int min, int max, int expected, string? warning)
    {
        var before = Dev.Output;
        List<string> warnings = [];
        // Dev.Output is shared, so the finally block restores it even if the comparison fails.
        Dev.Output = (_, text) => warnings.Add(text);
        try
        {
            Assert.Equal(expected, Common.CheckVaild("힌트", value, min, max));
        }
        finally
        {
            Dev.Output = before;
        }
        if (warning == null) Assert.Empty(warnings);
        else Assert.Contains(warning, Assert.Single(warnings));
    }

    [Fact]
    public void Lists_are_compared_and_shuffled()
    {
        var all = Common.ContainerMatch(["a", "b"], ["b", "c"], Common.ContainerMatchPolicy.All);
        Assert.Equal(["a"], all.LhsOverflow);
        Assert.Equal(["c"], all.RhsOverflow);
        // "c" is missing on the left, but this policy does not report it.
        Assert.Empty(Common.ContainerMatch(["a", "b"], ["b", "c"], Common.ContainerMatchPolicy.OnlyLhsOverflow).RhsOverflow);
        // With 100 items, a shuffle that happens to keep the order is practically impossible. The
        // sorted comparison then shows that no item was lost or doubled.
        List<int> items = [.. Enumerable.Range(0, 100)];
        Common.Shuffle(items);
        Assert.NotEqual(Enumerable.Range(0, 100), items);
        Assert.Equal(Enumerable.Range(0, 100), items.Order());
        Assert.Equal(T.Scene.MainUI, Common.ParseEnum<T.Scene>("mainui"));
    }

    [Fact]
    public void Sprites_are_found_by_name()
    {
        Sprite?[] sprites = [new("b", null!), new("Icon_10", null!), null, new("B", null!), new("Icon_2", null!)];
        // Taken before sorting. The null sprite gives an empty name, which keeps the positions
        // aligned.
        var names = Orvo.ExtractAllName(sprites);
        Assert.Equal(["b", "Icon_10", "", "B", "Icon_2"], names);
        Orvo.SortByName(sprites);
        // Each name must lead back to exactly itself: "b" and "B" are different sprites, and the
        // null in the list must not disturb the search.
        Assert.Equal(names, names.Select(name => name == "" ? "" : Orvo.BinarySearchByName(sprites, name)?.Name));
        Assert.Null(Orvo.BinarySearchByName(sprites, "c"));
    }
}
