using System.Collections.Frozen;
using T.Guardian;

namespace T.Db.Guardian;

/// The costumes that are sold, won or given, season by season.
static class Costumes
{
    /// Each row has a season and its costumes. L is a limited one, R and Q are won in the raid, C is sold for coins, S is a second limited
    /// one, and G is for a special guardian.
    /// After ~ stands the season and letter of the costume whose background it shares. A single ~ means the limited one of the same season.
    const string List = """
         0 C:Pirel
         1 L:Liliel R:Cecily Q:Cecily
         2 L:Aimel R:Sonya Q:Sonya
         3 L:Lusid R:Rael Q:Rael
         4 C:Orfeo~ L:Antea R:Eleanor Q:Eleanor
         5 L:Olivier R:Brunhild Q:Brunhild C:Stella~
         6 L:Dorothy R:Edan Q:Edan
         7 L:Emily R:Roid Q:Roid C:Lucifer~
         8 L:Ellaim R:Gaia
         9 L:Ariel R:Gerrard
        10 L:Sigrun R:Philia
        11 L:Sylpheed R:Selion
        12 L:Lusid R:Lawrence
        13 L:Stella R:Antea
        10 C:Cecily~
        13 C:Aru~
        14 L:Dorothy R:Liliel
        15 L:Aimel R:Rainer
        16 L:Ariel R:Olivier C:Paracel~
        17 L:Brunhild R:Sonya C:Pirel~
        18 L:Roid R:Ryan
        19 L:Emily R:Eleanor
        20 L:Ellaim R:Sylpheed
        21 L:Sigrun R:Lucifer
        22 L:Liliel R:Lusid C:Rael~
        23 L:Gaia R:Selion
        24 L:Antea R:Orfeo C:Pirel~
        25 L:Stella R:Olivier
        26 L:Sonya R:Roid C:Lawrence~
        27 L:Cecily R:Rainer C:Sonya~
        28 L:Aimel R:Brunhild C:Philia~
        29 L:Emily R:Sonya C:Dorothy~ G:Vesper
        30 L:Ariel R:Gerrard G:Titania
        31 L:Eleanor R:Sigrun G:Alley
        32 L:Brunhild R:Roid G:Eckart
        33 L:Antea R:Paracel C:Ellaim~ G:Michael
        34 L:Lusid R:Stella
        31 C:Edan~
        32 C:Sylpheed~
        34 C:Aru~ G:Irene
        35 L:Liliel R:Olivier G:Arcane
        36 L:Aimel R:Ryan G:Miho
        37 L:Cecily R:Sigrun C:Philia~ G:Claire
        38 L:Dorothy R:Lawrence C:Pirel~
        39 L:Liliel R:Ariel G:Titania
        40 L:Brunhild G:Alley~34G R:Rael
        41 S:Emily~ C:Pirel~ L:Aimel
        42 C:Pirel~41R
        41 G:Eckart~
        42 L:Lusid R:Eleanor S:Liliel~ G:Michael~
        41 R:Olivier
        39 C:Sigrun~
        43 L:Antea R:Gerrard G:Irene~
        44 L:Dorothy R:Brunhild G:Arcane~
        45 L:Sonya R:Orfeo G:Miho~
        46 L:Stella R:Ariel~39G G:Claire~
        47 L:Lusid R:Roid G:Edward~
        48 L:Olivier R:Lucifer G:Vesper~
        49 L:Sigrun R:Emily G:Titania~
        50 L:Stella R:Aimel G:Alley
        51 L:Ellaim R:Rael G:Eckart
        52 L:Emily R:Edan G:Michael
        53 L:Eleanor R:Antea G:Irene
        54 L:Dorothy R:Selion G:Arcane
        55 L:Lusid R:Brunhild G:Miho
        56 L:Aimel C:Cecily~ R:Cecily G:Claire
        57 L:Stella R:Ryan G:Vesper
        58 L:Ariel R:Philia G:Edward
        59 L:Gaia R:Sylpheed
        60 L:Sigrun R:Lucifer
        """;

    const string TypeLetters = "RQLCSG";
    const int FirstCostumeWithMail = 28;

    /// Kinds of mail (Msg) that always contain the same costume. All other costumes share one kind.
    static readonly Range[] s_singleCostumeMails = [59..61, 62..66, 68..74, 75..79, 81..87, 88..92, 93..97];

    internal static readonly SpecialCostume[] All = Read();

    /// Indexed by the unit that wears the costume, and by the costume's number.
    internal static readonly FrozenDictionary<(Unit.Type, int, int), SpecialCostume> ByWearer =
        All.ToFrozenDictionary(c => (c.UnitType, c.UnitIndex, c.CostumeIndex));

    static SpecialCostume[] Read()
    {
        var rows = new List<SpecialCostume> { new() };
        int[] costumeCounts = new int[(int)GuardianType.End], raidCounts = new int[(int)GuardianType.End];
        int[] mails = [.. s_singleCostumeMails.SelectMany(r => Enumerable.Range(r.Start.Value, r.End.Value - r.Start.Value))];
        foreach (var line in List.Split('\n'))
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            foreach (var word in words.AsSpan(1))
            {
                var (name, match) = word[2..].Split('~') is [var n, var m] ? (n, m) : (word[2..], null);
                var hero = name == nameof(T.Master.Type.Pirel);
                var unit = hero ? 0 : (int)Enum.Parse<GuardianType>(name);
                var row = new SpecialCostume
                {
                    Season = int.Parse(words[0]),
                    SpecialCostumeType = (SpecialCostumeType)TypeLetters.IndexOf(word[0]),
                    UnitType = hero ? Unit.Type.마스터 : Unit.Type.가디언,
                    UnitIndex = hero ? 1 : unit,
                    // The hero's first costume is not in the table, and neither are a guardian's first one and that of the awakening.
                    CostumeIndex = ++costumeCounts[unit] + (hero ? 0 : 1),
                    MsgType = GetMail(rows.Count),
                };
                if (row.SpecialCostumeType == SpecialCostumeType.RaidGrade1) row.BgIndex = ++raidCounts[unit];
                if (match == "") row.MatchedSeason = row.Season;
                else if (match is not null)
                {
                    row.MatchedSeason = int.Parse(match[..^1]);
                    row.MatchedType = (SpecialCostumeType)TypeLetters.IndexOf(match[^1]);
                }
                rows.Add(row);
            }
        }
        return [.. rows];

        T.Server.Msg GetMail(int number)
        {
            if (number == 1) return T.Server.Msg.여행자_피렐;
            var mailIndex = number - FirstCostumeWithMail;
            return mailIndex >= 0 && mailIndex < mails.Length ? (T.Server.Msg)mails[mailIndex] : T.Server.Msg.가디언_코스튬;
        }
    }
}
