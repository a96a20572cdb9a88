/*
 * Checks the limits that ValidChecker applies to the fields of a record, and the exact messages it
 * gives. An empty reason means that the data is valid. Some tests check whole records, others call
 * the rule for a single list directly.
 */
using Xunit;

namespace Checks;

public class ValidationChecks
{
    static ValidTypes.Result Check<TData>(TData data) where TData : notnull => ValidChecker.Check(data, typeof(TData).Name);

    /// <summary>
    /// Numeric values lie just outside their limits, so a limit moved by one is noticed.
    /// </summary>
    public static TheoryData<object, string> Wrong => new()
    {
        { new T.Ud.Map { CurrentStage = 6001 }, "Map의 CurrentStage의 값 (6001)은 최대 값(6000) 보다 큽니다." },
        { new T.Ud.Map { CurrentArea = 0 }, "Map의 CurrentArea의 값 (0)은 최소 값(1) 보다 작습니다." },
        { new T.Ud.Map { GuardianBoss = T.Guardian.GuardianType.End }, "Map의 GuardianBoss의 값 (End)은 유효하지 않습니다" },
        { new T.Ud.Storage { Gold = 2_147_483_648 }, "Storage의 Gold의 값 (2147483648)은 최대 값(2147483647) 보다 큽니다." },
        { new T.Ud.Master { SkillsUsedTime = new DateTime[8] }, "Master의 SkillsUsedTime의 컨테이너 길이(8)은 최대 길이(7) 보다 같거나 큽니다." },
    };

    [Theory]
    [MemberData(nameof(Wrong))]
    public void The_result_contains_the_first_broken_rule(object data, string reason)
    {
        // The name comes from the runtime type, because the helper Check would use the static
        // type, which is object here.
        var result = ValidChecker.Check(data, data.GetType().Name);
        Assert.Equal((ValidTypes.ErrorCode.Fail, reason), (result.ErrorCode, result.Reason));
    }

    [Fact]
    public void New_records_are_valid()
    {
        Assert.All(FullSave.Kinds, kind => Assert.Equal("", ValidChecker.Check(FullSave.New(kind), "").Reason));
        // An array of 7 is still allowed, while 8 is an error above. NaN passes too.
        Assert.Equal("", Check(new T.Ud.Master { SkillsUsedTime = new DateTime[7], RaidClearTime = float.NaN }).Reason);
    }

    /// <summary>
    /// Short has a type without a suitable check and Numbers has no rule, so each causes its own
    /// warning. Nothing is null and causes none.
    /// </summary>
    sealed class Odd
    {
        public short Short = 1;
        public List<int> Numbers = [1];
        public string? Nothing = null;
    }

    [Fact]
    public void Fields_without_a_rule_cause_a_warning() => Assert.Equal(
        ["Odd의 Short의 타입 Int16의 적당한 ValidCheckType이 존재하지 않는다.", "Odd의 Numbers의 ValidCheckData가 없다."], Check(new Odd()).Warnings);

    [Theory]
    [InlineData(100, true), InlineData(101, false)]
    public void Lists_have_at_most_100_numbers_unless_their_rule_sets_a_limit(int count, bool valid)
    {
        // With 101 numbers the default rule fails, but EndLength = 101 accepts the same list, so
        // that limit is inclusive.
        Assert.Equal(valid, new ValidTypes.IntListCheck().Check(new List<int>(new int[count]), "", "").Reason == "");
        Assert.Equal("", new ValidTypes.InventoryListCheck { EndLength = 101 }.Check(new List<int>(new int[count]), "", "").Reason);
    }

    /// <summary>
    /// The index counts from 0: the first value, 100, is just allowed, and 101 at index 1 is
    /// reported.
    /// </summary>
    [Fact]
    public void The_error_for_a_list_contains_the_index_of_the_element() =>
        Assert.Equal(
            "Master의 SkillLevels[1]의 값 (101)은 최대 값(100) 보다 큽니다.",
            ValidData.T.Ud.Master.SkillLevels.Check(new List<int> { 100, 101 }, "Master", "SkillLevels").Reason);
}
