using T.Guardian;

namespace T.Db.Guardian;

/// The costumes that are sold, won or given, season by season.
static class Costumes
{
    /// Each season's costumes: L limited, R and Q won in the raid, C for coins, S a second limited one, G for a guardian from far away.
    /// Behind ~ stands whose background goes with it: alone the limited one's of its season, else a season and a letter.
    const string List = """
         0 C:Pirel
         1 L:Liliel R:Cecily Q:Cecily
         2 L:Olivier R:Sonya Q:Sonya
         3 L:Antea R:Rael Q:Rael
         4 C:Orfeo~ L:Dorothy R:Eleanor Q:Eleanor
         5 L:Ellaim R:Brunhild Q:Brunhild C:Stella~
         6 L:Lusid R:Edan Q:Edan
         7 L:Aimel R:Roid Q:Roid C:Lucifer~
         8 L:Emily R:Gaia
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
        22 L:Aimel R:Lusid C:Rael~
        23 L:Sonya R:Selion
        24 L:Stella R:Orfeo C:Pirel~
        25 L:Cecily R:Olivier
        26 L:Emily R:Roid C:Lawrence~
        27 L:Sonya R:Rainer
        28 L:Antea R:Brunhild C:Philia~
        29 L:Eleanor R:Sonya C:Dorothy~ G:Titania
        30 L:Ariel R:Gerrard G:Eckart
        31 L:Brunhild R:Sigrun G:Michael
        32 L:Cecily R:Roid G:Irene
        33 L:Aimel R:Paracel C:Ellaim~ G:Arcane
        34 L:Rainer R:Stella C:Aru~
        31 C:Edan~
        32 C:Sylpheed~
        34 G:Alley
        35 L:Antea R:Olivier G:Miho
        36 L:Lusid R:Ryan G:Claire
        37 L:Brunhild R:Sigrun C:Philia~ G:Vesper
        38 L:Gaia R:Lawrence
        39 L:Liliel R:Ariel G:Edward
        40 L:Cecily R:Rael C:Pirel~ G:Alley~34G
        41 C:Pirel~ S:Emily~ L:Dorothy R:Olivier
        42 C:Pirel~41R
        41 G:Titania~
        42 L:Aimel R:Eleanor S:Liliel~ G:Eckart
        38 C:Gaia~
        39 C:Rainer~
        43 L:Aru R:Gerrard G:Michael~
        44 L:Antea R:Brunhild G:Irene
        45 L:Lawrence R:Orfeo G:Arcane~
        46 L:Sigrun R:Ariel~39G G:Miho
        47 L:Paracel R:Roid G:Claire~
        48 L:Gerrard R:Lucifer G:Vesper
        49 L:Olivier R:Emily G:Edward~
        50 L:Sonya R:Aimel G:Alley
        51 L:Rainer R:Rael G:Titania~
        52 L:Eleanor R:Edan G:Eckart
        53 L:Stella R:Antea G:Michael~
        54 L:Ellaim R:Selion G:Irene
        55 L:Orfeo R:Brunhild G:Arcane~
        56 L:Roid R:Cecily C:Aru~ G:Miho
        57 L:Lusid R:Ryan G:Claire~
        58 L:Liliel R:Philia G:Vesper
        59 L:Gaia R:Sylpheed
        60 L:Ariel R:Lucifer
        """;

    const string Letters = "RQLCSG";
    const int FirstMail = 28;

    /// The costumes that came with a mail of their own; all others share one kind.
    static readonly Range[] s_mails = [59..61, 62..66, 68..74, 75..79, 81..87, 88..92, 93..97];

    internal static readonly SpecialCostume[] All = Read();

    static SpecialCostume[] Read()
    {
        var rows = new List<SpecialCostume> { new() };
        int[] worn = new int[(int)GuardianType.End], raids = new int[(int)GuardianType.End];
        int[] mails = [.. s_mails.SelectMany(r => Enumerable.Range(r.Start.Value, r.End.Value - r.Start.Value))];
        foreach (var line in List.Split('\n'))
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            foreach (var word in words.AsSpan(1))
            {
                var (name, match) = word[2..].Split('~') is [var n, var m] ? (n, m) : (word[2..], null);
                var hero = name == nameof(Master.Type.Pirel);
                var unit = hero ? 0 : (int)Enum.Parse<GuardianType>(name);
                var row = new SpecialCostume
                {
                    UnitType = hero ? Unit.Type.마스터 : Unit.Type.가디언, UnitIndex = hero ? 1 : unit, Season = int.Parse(words[0]),
                    // A guardian is born with one costume and gets another for awakening.
                    CostumeIndex = ++worn[unit] + (hero ? 0 : 1), SpecialCostumeType = (SpecialCostumeType)Letters.IndexOf(word[0]),
                    MsgType = rows.Count == 1 ? Server.Msg.여행자_피렐 : rows.Count - FirstMail is >= 0 and var i && i < mails.Length ? (Server.Msg)mails[i] : Server.Msg.가디언_코스튬,
                };
                if (row.SpecialCostumeType == SpecialCostumeType.RaidGrade1) row.BgIndex = ++raids[unit];
                if (match == "") row.MatchedSeason = row.Season;
                else if (match is not null) (row.MatchedSeason, row.MatchedType) = (int.Parse(match[..^1]), (SpecialCostumeType)Letters.IndexOf(match[^1]));
                rows.Add(row);
            }
        }
        return [.. rows];
    }
}
