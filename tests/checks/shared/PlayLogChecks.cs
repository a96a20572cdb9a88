/*
 * Checks that log entries survive being written as text and read again, and that their values are
 * shown by readable names. PlayLog.Creators, indexed by kind, makes an empty entry; Set fills its
 * fields by index, and the text comes from the entry itself.
 */
using T;
using Xunit;

namespace Checks;

public class PlayLogChecks
{
    /// <summary>
    /// Shown nine hours later, this becomes 05:30:05 on 1 January 2027, so the conversion has to
    /// cross both a day and a year.
    /// </summary>
    static readonly DateTime s_time = new(2026, 12, 31, 20, 30, 5, DateTimeKind.Utc);

    /// <summary>
    /// Returns the text of one field. The other fields are set before it is read, because its
    /// meaning can depend on them.
    /// </summary>
    static string GetShownText(PlayLog.Kind kind, int index, long value, params (int Index, long Value)[] others)
    {
        var log = PlayLog.Creators[(int)kind]!().Set(index, value);
        foreach (var (other, number) in others) log.Set(other, number);
        return log.GetDataText(index);
    }

    [Fact]
    public void Entries_of_every_kind_can_be_written_and_read()
    {
        // End is no kind of its own but the number of places the array must have.
        Assert.Equal((int)PlayLog.Kind.End, PlayLog.Creators.Length);
        var kinds = Enum.GetValues<PlayLog.Kind>().Where(kind => kind != PlayLog.Kind.End).ToList();
        foreach (var kind in kinds)
        {
            var log = PlayLog.Creators[(int)kind]!();
            Assert.Equal(kind, log.Kind);
            log.UTCRecordTime = s_time;
            // Fields from 1 up to the last but one get distinct numbers, and the last gets text,
            // so swapped fields would be noticed.
            for (var i = 1; i < log.Datas.Length - 1; i++) log.Set(i, i * 1000L);
            log.Set(log.Datas.Length - 1, "the last");
            var text = log.DatasAndRecordTimeToRecordText();

            var read = PlayLog.Creators[(int)kind]!();
            // The text holds only the time of day; the date is passed separately.
            Assert.True(read.SetDataAndMakeDisplayText(kind, text, PlayLog.ILog.RecordTimeToPrefixTimeText(s_time)));
            Assert.Equal(text, read.DatasAndRecordTimeToRecordText());
            Assert.StartsWith(
                $"{new DateTime(2027, 1, 1, 5, 30, 5):G} : {log.PresentText} : {PlayLog.Keys[(int)kind]![1]} = ", read.DisplayText);
            // Fields 1 to Length - 1 are shown, with one separator fewer than fields: five places
            // give four fields and three separators.
            Assert.Equal(log.Datas.Length - 2, read.DisplayText!.Split(", ").Length - 1);
        }
    }

    /// <summary>
    /// Some values do not fit an int: cut to 32 bits, 4294967297 becomes 1 and long.MinValue
    /// becomes 0. Numbers without a name give a fallback text, an empty one or the number itself,
    /// depending on the field.
    /// </summary>
    [Theory]
    [InlineData(PlayLog.Kind.AwakenGuardian, 1, long.MinValue, "선택안함")]
    [InlineData(PlayLog.Kind.AwakenGuardian, 3, long.MinValue, "0")]
    [InlineData(PlayLog.Kind.Rebirth, 1, long.MinValue, "일반 환생")]
    [InlineData(PlayLog.Kind.DailyReward1Month, 1, long.MinValue, "")]
    [InlineData(PlayLog.Kind.ResultRaid, 11, 4294967297, "시즌레이드")]
    [InlineData(PlayLog.Kind.SummonRelic, 1, 42, "불사 엠블렘")]
    [InlineData(PlayLog.Kind.SummonRelic, 1, 43, "알 수 없음")]
    [InlineData(PlayLog.Kind.SendAdventure, 1, 9, "1주년 이벤트")]
    [InlineData(PlayLog.Kind.SendAdventure, 1, 0, "")]
    [InlineData(PlayLog.Kind.Advanture, 10, 0, "알 수 없음")]
    [InlineData(PlayLog.Kind.UpgradeMagicStick, 1, 7, "마법봉07")]
    [InlineData(PlayLog.Kind.UpdateRelic, 1, 9, "알 수 없음")]
    [InlineData(PlayLog.Kind.UpgradeCostume, 8, 1, "별의_조각")]
    [InlineData(PlayLog.Kind.UpgradeCostume, 8, 2, "None")]
    [InlineData(PlayLog.Kind.BuyAdsPackage, 1, 5, "나자르 패키지")]
    [InlineData(PlayLog.Kind.RareBox, 1, 12345, "12345")]
    public void Values_are_shown_by_their_names(PlayLog.Kind kind, int index, long value, string shown) =>
        Assert.Equal(shown, GetShownText(kind, index, value));

    [Fact]
    public void The_name_of_an_achievement_depends_on_its_kind()
    {
        // Field 1 selects the enum that names field 2: the same 3 is a MissionType for 2 and an
        // AchievementType for 1. Without field 1 there is no name.
        Assert.Equal($"{(T.Achievement.MissionType)3}", GetShownText(PlayLog.Kind.AchievementComplete, 2, 3, (1, 2)));
        Assert.Equal($"{(T.Achievement.AchievementType)3}", GetShownText(PlayLog.Kind.AchievementComplete, 2, 3, (1, 1)));
        Assert.Equal("알 수 없음", GetShownText(PlayLog.Kind.AchievementComplete, 2, 3));
    }

    /// <summary>
    /// In order: no value, one field too many, hour 24, 30 February, and a day with seven digits.
    /// The last case is well formed and a real date, but is refused as well.
    /// </summary>
    [Theory]
    [InlineData("120000", "20261231")]
    [InlineData("120000$$5", "20261231")]
    [InlineData("240000$5", "20261231")]
    [InlineData("120000$5", "20190230")]
    [InlineData("120000$5", "2026123")]
    [InlineData("010101$5", "20160101")]
    public void Invalid_entries_are_refused(string data, string day)
    {
        var log = new PlayLog.BuyRuby();
        Assert.False(log.SetDataAndMakeDisplayText(PlayLog.Kind.BuyRuby, data, day));
        Assert.Null(log.DisplayText);
    }
}
