/*
 * Turns player actions into compact log entries and back into readable Korean text. An entry is
 * created, filled by key through Set and written by DatasAndRecordTimeToRecordText. In the other
 * direction, SetDataAndMakeDisplayText splits the stored text, fills Datas and DatasString, and
 * builds DisplayText by asking GetDataText for each value. Entry classes override GetDataText
 * where a number stands for a name, and pass the other indexes to the base method.
 */
using System.Globalization;
using System.Text;
using T.Achievement;
using T.Server;
using T.Storage;

namespace T;

/// Records what a player does, for customer support. playlog.logs lists the kinds of entries.
public partial class PlayLog
{
    public delegate ILog Creator();

    const string Unknown = "알 수 없음";

    /// <summary>
    /// The position in the table is the number of the relic, from 1 to 42, and slot 0 holds the
    /// general word. Inserting a name in the middle would rename the relics after it.
    /// </summary>
    static readonly string[] relicName =
    [
        "성물", "피렐 하트캔디", "피렐 롤리팝", "올리비에 감귤", "올리비에 사과", "천사 엠블렘", "악마 엠블렘", "기계 엠블렘", "수인 엠블렘", "정령 엠블렘", "고룡 엠블렘", "인간 엠블렘", "요정 엠블렘",
        "은빛 열쇠", "금빛 열쇠", "일레노아 송곳", "일레노아 포크", "로이드 광선검", "라이언 광선검", "세실리 튤립", "세실리 로즈", "소녀의 일기장 1권", "소녀의 일기장 2권", "소녀의 일기장 3권",
        "소녀의 일기장 4권", "소녀의 일기장 5권", "고대의 샛별 주화", "고대의 가디언 주화", "아이멜 귀고리", "피렐 귀고리", "아기돼지 저금통", "빨강 책갈피", "주황 책갈피", "노랑 책갈피", "초록 책갈피",
        "파랑 책갈피", "비타민 D 알약", "비타민 E 알약", "피렐 계산기", "에밀리 계산기", "이그드라실 새싹", "마스터 성물", "불사 엠블렘",
    ];
    static readonly string[] blessingName =
        [
            "축복", "빛의 축복", "불의 축복", "물의 축복", "대지의 축복", "바람의 축복", "어둠의 축복", "자연의 축복", "번개의 축복", "얼음의 축복", "금속의 축복", "생명의 축복", "용암의 축복",
            "마나의 축복", "폭풍의 축복", "신비의 축복",
        ];
    /// <summary>
    /// Slot 0 is a label, and the others get two digits, so number 7 is 마법봉07.
    /// </summary>
    static readonly string[] magicstickName = ["마법봉 레벨업", .. Enumerable.Range(1, 15).Select(number => $"마법봉{number:D2}")];
    static readonly string[] AdventureName = [
        "", "비밀의 화원", "고요한 언덕", "시간의 미로", "잊혀진 왕국", "고독한 설원", "신비한 성역", "발할라 신전", "영혼의 정원", "1주년 이벤트",
    ];
    static readonly string[] ServantName =
    [
        "", "리빙아머", "토끼인형", "토끼집사", "천사 젤리펭귄", "서큐버스 서번트", "인큐버스 서번트", "악마 젤리펭귄", "만티코어", "안드로이드 정비사", "드론 시스템", "스팀펑크 강아지", "아르의 소환수",
        "강시 너구리", "오리 지배인", "다이어울프", "피닉스", "운디네", "아누비", "골렘", "실프", "고대의 마검", "미노타우르스", "멘드레이크", "그리폰", "바포메트", "마녀 고양이", "학자 부엉이", "유니콘",
        "미어캣", "밤비",
    ];

    public static TLog Create<TLog>() where TLog : new() => new();

    /// <summary>
    /// Makes labels from enum names, so 탐험_종류 becomes "탐험 종류". The names come in order of their
    /// values, so a label's index equals its key only if the values run from 0 without gaps.
    /// </summary>
    static string[] NamesOf<TKey>() where TKey : struct, Enum => [.. Enum.GetNames<TKey>().Select(name => name.Replace('_', ' '))];

    /// Only the lowest 32 bits of the value are used.
    static string NameOf<TKind>(long value) where TKind : struct, Enum => $"{(TKind)Enum.ToObject(typeof(TKind), (int)value)}";
    /// <summary>
    /// Numbers outside the table give Unknown instead of an exception, which includes Unset, since
    /// it is negative.
    /// </summary>
    static string NameOf(string[] names, long value) => value >= 0 && value < names.Length ? names[value] : Unknown;

    // The texts of these kinds depend on several values, or need special cases.

    partial class Advanture
    {
        public override string GetDataText(int index)
        {
            // Slot 0 of the table is blank, so 0 is handled apart. 1 gives 비밀의 화원, 9 gives 1주년
            // 이벤트, and 10 is past the end and gives Unknown.
            if (index == (int)Key.탐험_종류) return Datas[index] == 0 ? Unknown : NameOf(AdventureName, Datas[index]);
            return Datas is null || DatasString is null ? "경계 범위 아웃" : base.GetDataText(index);
        }
    }

    partial class AchievementComplete
    {
        /// <summary>
        /// Value 1 decides which enum value 2 belongs to, so the same number means different
        /// things: with value 1 at 2, it is read as a MissionType. A number without a name in its
        /// enum is shown as digits.
        /// </summary>
        public override string GetDataText(int index) => index switch
        {
            1 => (int)Datas[1] switch { 1 => "종합 업적", 2 => "일일 미션", _ => Unknown },
            2 => (int)Datas[1] switch
            {
                1 => NameOf<AchievementType>(Datas[2]),
                2 => NameOf<MissionType>(Datas[2]),
                4 => NameOf<EventAchievementType>(Datas[2]),
                _ => Unknown,
            },
            _ => base.GetDataText(index),
        };
    }

    partial class BuyAdsPackage
    {
        /// <summary>
        /// These three numbers are checked first and so take precedence over a WeekGoods of the
        /// same value.
        /// </summary>
        public override string GetDataText(int index) => index != 1 ? base.GetDataText(index) : (int)Datas[1] switch
        {
            4 => "피렐 패키지",
            5 => "나자르 패키지",
            6 => "세나그엘 패키지",
            _ => NameOf<WeekGoods>(Datas[1]),
        };
    }

    partial class UpgradeCostume
    {
        /// <summary>
        /// Value 8 selects the currency. Numbers other than 0 and 1, including an unset value, give
        /// the text of Msg.None.
        /// </summary>
        public override string GetDataText(int index) => index switch
        {
            1 => NameOf<Guardian.GuardianType>(Datas[1]),
            8 => $"{Datas[8] switch { 0 => Msg.룬, 1 => Msg.별의_조각, _ => Msg.None }}",
            _ => base.GetDataText(index),
        };
    }

    /// An entry. It is stored as two texts: the date, and the rest. "130245$250$str_abc" is a time, a number and a text.
    public abstract class ILog(string presentText, Kind kind, int dataLength)
    {
        /// <summary>
        /// Tells a text from a number in the stored form: the text 250 is written as str_250, the
        /// number as 250.
        /// </summary>
        const string StringDataPrefix = "str_";
        /// <summary>
        /// Separates a value that was not set from a real 0. It is displayed as 0 but stored as the
        /// number itself, so it is still unset after reading.
        /// </summary>
        const long Unset = long.MinValue;
        /// <summary>
        /// Used for display only; stored times stay in UTC.
        /// </summary>
        static readonly TimeSpan s_korea = TimeSpan.FromHours(9);

        public DateTime UTCRecordTime;

        /// The values by key, from index 1. A text in DatasString replaces the number.
        public long[] Datas = [.. Enumerable.Repeat(Unset, dataLength)];
        /// <summary>
        /// Must be as long as Datas, since CheckValid rejects an entry whose lengths differ.
        /// </summary>
        public string?[] DatasString = new string?[dataLength];

        public string? DisplayText;
        public Kind Kind = kind;
        public string PresentText = presentText;

        /// <summary>
        /// Ignores an index outside the array, and returns the entry so that calls can be chained.
        /// A text set at the same index still takes precedence.
        /// </summary>
        public ILog Set(int index, long rhs)
        {
            if (index >= 0 && index < Datas.Length) Datas[index] = rhs;
            return this;
        }

        /// <summary>
        /// Stores the text with its prefix, while reading an entry stores it without. GetStoredText
        /// accepts both forms.
        /// </summary>
        public ILog Set(int index, string rhs)
        {
            if (index >= 0 && index < Datas.Length) DatasString[index] = StringDataPrefix + rhs;
            return this;
        }

        /// <summary>
        /// A text that is not empty wins over the number. An index out of range gives an empty
        /// text.
        /// </summary>
        public virtual string GetDataText(int index)
        {
            if (index < 0 || index >= Datas.Length || index >= DatasString.Length) return "";
            if (DatasString[index] is { Length: > 0 } text) return text;
            return Datas[index] == Unset ? "0" : Datas[index].ToString(CultureInfo.InvariantCulture);
        }

        public static string RecordTimeToSuffixTimeText(DateTime utcRecordTime) =>
            utcRecordTime.ToString("HHmmss", CultureInfo.InvariantCulture);
        public static string RecordTimeToPrefixTimeText(DateTime utcRecordTime) =>
            utcRecordTime.ToString("yyyyMMdd", CultureInfo.InvariantCulture);

        /// Returns C.Time.BeginTime if the texts are no valid time.
        public static DateTime GetUTCRecordTime(string? prefixTimeText, string? suffixTimeText)
        {
            const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
            var text = prefixTimeText + suffixTimeText;
            // Both styles are needed: the first reads the digits as UTC, the second keeps the
            // result from being converted to local time.
            var isTime = DateTime.TryParseExact(text, "yyyyMMddHHmmss", CultureInfo.InvariantCulture, utc, out var time);
            // The length check keeps the border between the texts: 7 digits of date and 7 of time
            // would also join to 14 and could parse as a wrong moment.
            return isTime && prefixTimeText?.Length == 8 ? time : C.Time.BeginTime;
        }

        public string DatasAndRecordTimeToRecordText()
        {
            var text = new StringBuilder(RecordTimeToSuffixTimeText(UTCRecordTime));
            // Starts at 1 because the time takes the place of value 0, so part i of the text
            // belongs to key i when it is read.
            for (var i = 1; i < Math.Min(Datas.Length, DatasString.Length); i++) text.Append('$').Append(GetStoredText(i));
            return text.ToString();
        }

        /// Adds the prefix again if it was removed when the entry was read.
        string GetStoredText(int index)
        {
            if (DatasString[index] is not { Length: > 0 } text) return Datas[index].ToString(CultureInfo.InvariantCulture);
            return text.StartsWith(StringDataPrefix, StringComparison.Ordinal) ? text : StringDataPrefix + text;
        }

        /// <summary>
        /// An empty result means valid. Otherwise the message is returned, and the display method
        /// shows it in place of the entry.
        /// </summary>
        public string CheckValid(string[]? keysText)
        {
            if (Datas is null) return "not set datas";
            if (DatasString is null) return "not set datas string";
            if (Datas.Length != DatasString.Length) return "not match length datas and datas string";
            return keysText is null ? "not set key text" : "";
        }

        /// <summary>
        /// The shortest of the three arrays sets the limit, so a key without a value, or a value
        /// without a key, is left out.
        /// </summary>
        public int MaxDataLength(string[]? keyText)
        {
            if (keyText is null || Datas is null || DatasString is null) return 0;
            return Math.Min(keyText.Length, Math.Min(Datas.Length, DatasString.Length));
        }

        /// <summary>
        /// Shifts the time by nine hours, so 13:02:45 UTC appears as 22:02:45 of the same day, in
        /// the format of the current culture.
        /// </summary>
        public static StringBuilder MakeFront(DateTime utc, string presentText) =>
            new($"{(utc + s_korea).ToString("G", CultureInfo.CurrentCulture)} : {presentText} : ");

        public string DatasAndRecordTimeToDisplayText(string[]? KeysText, DateTime utc, string presentText, long[] datas)
        {
            if (CheckValid(KeysText) is { Length: > 0 } error) return error;
            var text = MakeFront(utc, presentText);
            for (var i = 1; i < MaxDataLength(KeysText); i++) text.Append(i > 1 ? ", " : "").Append($"{KeysText![i]} = {GetDataText(i)}");
            return text.ToString();
        }

        /// Returns false if the texts are no valid entry. The values before the error are kept.
        public bool SetDataAndMakeDisplayText(Kind kind, string data, string prefixDateText)
        {
            // At least two parts are needed: the time and one value.
            var parts = data.Split('$');
            // BeginTime doubles as the sign of failure, so an entry recorded at exactly that
            // moment is rejected too.
            if (parts.Length < 2 || GetUTCRecordTime(prefixDateText, parts[0]) is var time && time == C.Time.BeginTime) return false;
            UTCRecordTime = time;
            // Part 0 is the time and also lands in Datas[0], which the display skips. Surplus
            // parts are ignored, and missing ones leave their values unset.
            for (var i = 0; i < Math.Min(parts.Length, Datas.Length); i++)
            {
                if (parts[i].StartsWith(StringDataPrefix, StringComparison.Ordinal)) DatasString[i] = parts[i][StringDataPrefix.Length..];
                else if (long.TryParse(parts[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out var value)) Datas[i] = value;
                else return false;
            }
            // Must come last, since GetDataText reads the arrays filled above. The keys come from
            // the kind argument, so it has to match this entry.
            DisplayText = DatasAndRecordTimeToDisplayText(Keys[(int)kind], UTCRecordTime, PresentText, Datas);
            return true;
        }

        /// Does nothing, because the game does not store play logs.
        public void RecordToServerDb(string userId, DateTime utcRecordTime) { }
    }
}
