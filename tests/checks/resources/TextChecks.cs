/*
 * Checks the translated texts, both as R.Lang returns them and as they stand in the source files
 * under texts. For a group, Tables reads its file, the rows are compared with s_groups, ValuesOf
 * turns the entry in s_values into a count per row, and Faults compares the languages of a row
 * with the English text. Faults are collected and reported together, so one run shows what has to
 * be corrected. The other tests load a language into the static R.Lang first and then ask it for
 * stories, costumes and voices.
 */
using System.Text;
using System.Text.RegularExpressions;
using T.Option;
using T.SubId;
using Xunit;

namespace Checks;

public partial class TextChecks
{
    /// The text groups, with the number of rows in each of their tables: an enumeration, whose members are the names of the rows, or a
    /// number.
    /// A group is added here when its texts are complete.
    static readonly Dictionary<string, object[]> s_groups = new()
    {
        [nameof(LangUI)] =
        [
            typeof(T.Lang.UI.Common), typeof(T.Lang.UI.Raid), typeof(T.Lang.UI.Reprint), typeof(T.Lang.UI.Ranking),
            typeof(T.Lang.UI.CheckNickName), typeof(T.Lang.UI.CheckCoupon), typeof(T.Lang.UI.CostumeState),
            typeof(T.Lang.UI.AlertMessage), typeof(T.Lang.UI.ToastMessage), typeof(T.Lang.UI.ExpeditionExplain),
            typeof(T.Lang.UI.BingoEvent), typeof(T.Lang.UI.XMasEvent), typeof(T.Lang.UI.Guide), typeof(T.Lang.UI.GuideExplain),
            typeof(T.Lang.UI.GameTip), typeof(T.Lang.UI.TutorialMessage),
        ],
        [nameof(LangMenuInfo)] = [2, 3, 1, 2],
        [nameof(LangExploration)] = [typeof(T.Server.AdventureKind), 2],
        [nameof(LangGuide)] = [42, 42],
        // A step waits for the player after a certain line, so the number of lines must not change.
        [nameof(LangTutorial)] = [1, 7, 7, 9, 8, 4, 10, 4, 5, 9, 6, 10, 4, 5, 5, 8, 6, 4, 2, 7, 5, 13, 3, 14, 5, 16, 7, 10, 2, 3],
        [nameof(LangETC)] = [typeof(T.Lang.ETC.Content)],
    };

    /// The texts into which the game inserts values, by table and by name or number. "BonusStats:4" has four values. All other texts have
    /// none.
    static readonly Dictionary<string, string> s_values = new()
    {
        ["LangUI.Common"] = """
            KindAndName:2 BonusStats:4 컬렉션_보너스 Count 스테이지_클리어_제한 UpgradeGoldStorage 미션_수_표시 완료_수_표시 우편물_갯수:2 샛별_조각을_받고_새롭게_시작
            MorningStarPiecesGained GoldStorageIncreases GoldIncreases SlotsIncrease AwakensWhenStageIsCleared GameCoinsEarned
            RaiseRebirthLevelWithFruit ConvertAwakenGageIntoFruit:2 ConversionsPossible:2 RaiseStoneLevelWithCrystals
            ExtractCrystalsFromAwakenGage:2 ExtractionsPossible:2 TranscendGuardianWithPotions MaximumRebirthLevelRises
            현재_환생_레벨_최대_환생_레벨:3 초월_단계:2 BuyFruitWithGameCoins BuyCrystalsWithGameCoins Hours ExplorationSuccessRate
            ExplorationRewardCount:2 EnchantBonus EngravingEffect BuyRunesWithGameCoins FairyAdsToday TranscendServantWithPotions
            MaximumServantLevelRises 전용_배경 ConvertSummonGageIntoStarPieces:2 ExchangeSummonGageForCoupons:2 골드_5000_충전
            MaterialsHeld PromoteGuardianWithRubies PromotionBonus ExtractCrystalsFromPotions GainSkillStone
            SkillStoneAfterUpgrade:2 ExchangeSummonPotions Draws KindOfRebirth SignInWith RankAndWhat:2 RestGold NoRoomForRestGold
            TaskOpensOnDay TaskOpensWith PercentMore AwakeningGrade SomeDays AwakenedName DeleteHere OneMore:2
            """,
        ["LangUI.Raid"] = "RaidAccept:2",
        ["LangUI.Reprint"] = "ReprintAccept:2 Level LevelClear LevelFirstClear ForHeroesFrom",
        ["LangUI.Ranking"] = "순위_위 기록_점 기록_층 ClearTime 미션_점",
        ["LangUI.CostumeState"] = "CostumeEffect RequiredCount",
        ["LangUI.AlertMessage"] = """
            ViewAds ViewAdsForRuby GetAdsReward:2 GetAdsRubyReward RetireRelic:2 MiniGameAccept:2 SelectedRebirth
            NotEnoughAwakenGage:3 SuccessFulConversion CanBuyFreeSeason SuccessFulExtraction RandomAwakenServant:3
            CanAcceptFreeSeason ServantAwake TakeFairyReward TakeFairyRubyReward SuccessFulConvertStarPiece MagicStickStepUp
            BuyBuff:2 BuyNewcomerBuff ResetCoolTimeMasterSkill:2 SuccessfulExchangeCostumePiece AddtionalDataDownload
            SuccessfulExchangeSummonPotion
            """,
        ["LangUI.ToastMessage"] = """
            마법석을_획득했습니다:3 고급마법석_텍스트컬러:2 전설마법석_텍스트컬러:2 가디언을_획득했습니다:2 가디언_각성단계_달성:3 월정액보상:3 휴식골드보상:2 메시지_사용_획득:3 슈팅스타골드보상:2
            아이템_판매_골드획득:2 가디언_승급:3 메인스토리_개방:3 일일_미션_완료:2 한정_미션_완료:2 가챠_아이템이_변환되었습니다:4 NewLetter
            """,
        ["LangUI.ExpeditionExplain"] = "SuccessExp SummonStonePercent LootOfLevel5",
        ["LangUI.BingoEvent"] = "빙고_줄_완료_보상_지급 빙고_순서_번째:2 쿠폰_갯수 빙고_줄 빙고_쿠폰_필요",
        ["LangUI.GameTip"] = "",
        ["LangGuide.Explain"] = "2",
        ["LangMenuInfo.Guardian"] = "0:2 1",
        ["LangMenuInfo.Servant"] = "0",
        ["LangMenuInfo.Relic"] = "0",
        ["LangETC.Content"] = "Text0 Text1 스테이지_돌파",
    };

    /// <summary>
    /// The keys include the groups from the other part, because the static constructor runs before
    /// this property can be read.
    /// </summary>
    public static TheoryData<string> Groups => [.. s_groups.Keys];

    public TextChecks() => Headless.Begin();

    [Fact]
    public void Every_language_has_every_table()
    {
        // The argument true loads the language even if it is the current one. On failure the
        // logged errors become the message.
        foreach (var language in Language.All)
            Assert.True(R.Lang.Reset(language.Kind, true), $"{language.Name}: {string.Join('\n', Headless.Errors)}");
        // The order counts. The loop leaves the last language loaded, and the refused End must not
        // change that, so asking for the last language again without force still returns false. A
        // bad index gives an error text and a missing voice an empty one, not an exception.
        Cases.AssertAll(
            ("the same language again", R.Lang.Reset(R.Lang.Current, false), false),
            ("an unknown language", R.Lang.Reset(SupportLanguge.End, false), false),
            ("the language after an error", R.Lang.Reset(Language.All[^1].Kind, false), false),
            ("an unknown index", R.Lang.Text(LangGuardian.Name, 9999), "Lang의 index가 경계 범위를 넘었다."),
            ("a unit without a voice", R.Lang.CostumeVoiceText(T.Unit.Type.시즌_챔피언, 1, 1, 1), ""));
    }

    /// The table of stories and their texts are generated from the same list, so their indexes must match.
    [Fact]
    public void Every_line_of_a_story_has_a_text()
    {
        R.Lang.Reset(SupportLanguge.US, true);
        var story = Dq.Json.ToObject<T.Db.Story.Story>(Shipped.Text("DefaultDatas/Db/Story.json"));
        // Each line that starts with "scene " is one side story, so the source is counted and
        // compared with the shipped table.
        var scenes = File.ReadLines(Path.Combine(Folder, "side.tales")).Count(static line => line.StartsWith("scene "));
        Assert.Equal((17, scenes), (story.MainStory.Films.Length, story.SubStory.Films.Length));
        // Each claimed reward is stored as a bit of an int.
        Assert.InRange(scenes, 20, 31);
        foreach (var film in story.SubStory.Films)
            foreach (var line in film.Scripts)
            {
                // Each story owns a block of SubScriptTerm rows. TitleId starts at 1, so story 1
                // begins at row 0 and story 2 at row SubScriptTerm.
                var words = R.Lang.Text(LangStory.SubScript, line.TextIndex + (film.TitleId - 1) * C.Story.SubScriptTerm);
                Assert.InRange(words.Length, 1, 95);
                // The speaker is a position in the film's own list of characters, so it must lie
                // inside that list.
                Assert.InRange(line.CharacterIndex, 0, film.Characters.Length - 1);
            }
        // Checking the last line of the last story shows that the blocks have not shifted anywhere
        // before it.
        Assert.Equal(
            ("One Slipper", "Good night, Senagel."),
            (R.Lang.Text(LangStory.SubTitle, 1), R.Lang.Text(LangStory.SubScript, 12 + (scenes - 1) * C.Story.SubScriptTerm)));
    }

    /// Korean and English are complete, and Portuguese is an example of the other languages.
    [Fact]
    public void Every_costume_has_a_title_a_story_and_three_voice_lines()
    {
        // Starts with the hero's costume 0 and costumes 0 and 1 of 40 guardians, which makes 81.
        // The costumes of the table follow, without the entries whose unit number is 0.
        List<(T.Unit.Type, int, int)> costumes = [(T.Unit.Type.마스터, 1, 0)];
        for (var guardian = 1; guardian <= 40; guardian++)
            for (var costume = 0; costume <= 1; costume++) costumes.Add((T.Unit.Type.가디언, guardian, costume));
        costumes.AddRange(T.Db.Guardian.Costumes.ByWearer.Keys.Where(worn => worn.Item2 > 0));
        List<string> missing = [];
        foreach (var language in (SupportLanguge[])[SupportLanguge.KR, SupportLanguge.US, SupportLanguge.PT])
        {
            R.Lang.Reset(language, true);
            foreach (var (type, unit, costume) in costumes)
            {
                // The numbers 0 to 2 mean the same kind of text in both enumerations, so one
                // number serves the hero and the guardians.
                string GetText(int table) => type == T.Unit.Type.마스터
                    ? R.Lang.Text((LangMasterCostume)table, unit, costume)
                    : R.Lang.Text((LangGuardianCostume)table, unit, costume);
                string GetVoiceLine(int voice) => R.Lang.CostumeVoiceText(type, unit, costume, voice);
                string[] texts = [GetText(0), GetText(1), GetText(2), GetVoiceLine(1), GetVoiceLine(2), GetVoiceLine(3)];
                // R.Lang reports a problem as a text that starts with "Lang", so such a text
                // counts as missing, just like an empty one.
                if (texts.Any(text => text.Length == 0 || text.StartsWith("Lang"))) missing.Add($"{language} {type} {unit} {costume}");
            }
        }
        Assert.True(missing.Count == 0, $"texts/people.costumes lacks texts for\n{string.Join('\n', missing)}");
    }

    [Theory, MemberData(nameof(Groups))]
    public void A_complete_group_has_every_text_in_every_language(string group)
    {
        var tables = Tables(group);
        var counts = s_groups[group];
        // Tables and counts are paired by position, so their numbers must agree before the loop
        // uses one index for both.
        Assert.Equal(counts.Length, tables.Count);
        List<string> wrong = [];
        for (var i = 0; i < counts.Length; i++)
        {
            var (table, rows) = tables[i];
            var type = counts[i] as Type;
            // A number must match exactly. For an enumeration more rows are allowed, but not fewer
            // than its highest value needs.
            var isWhole = type is null ? rows.Count == (int)counts[i] : rows.Count >= Length(type);
            Assert.True(isWhole, $"{group}.{table} has {rows.Count} texts");
            var values = ValuesOf($"{group}.{table}", rows);
            for (var place = 0; place < rows.Count; place++)
            {
                // A gap in the enumeration has no name, so its row must be named by its place,
                // such as "5". This also fixes the order of the rows: a row must stand at the
                // value of its member.
                var name = type is null ? null : Enum.GetName(type, place);
                Assert.Equal($"{table}.{name ?? $"{place}"}", $"{table}.{rows[place][0]}");
                // In a table with an entry, a row that is not listed gets 0 and may not take
                // values. A table without an entry gives null, and Faults then does not check the
                // count.
                foreach (var fault in Faults(rows[place], place, values?.GetValueOrDefault(place)))
                    wrong.Add($"{group}.{table} {rows[place][0]}: {fault}");
            }
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    /// Returns the number of rows for an enumeration. Some have gaps, and one has End in the middle.
    static int Length(Type type) => Enum.GetValues(type).Cast<object>().Where(value => $"{value}" != "End").Max(value => (int)value) + 1;

    static Dictionary<int, int>? ValuesOf(string table, List<string[]> rows)
    {
        // No entry and an empty entry differ: null means that nothing is known, while "" as for
        // LangUI.GameTip asks for zero values in each row.
        if (!s_values.TryGetValue(table, out var values)) return null;
        var entries = values.Split((char[])[' ', '\n'], StringSplitOptions.RemoveEmptyEntries).Select(entry => entry.Split(':'));
        // Maps the name of a row to its place. Two rows with the same name in a table make
        // ToDictionary throw.
        var places = rows.Index().ToDictionary(static row => row.Item[0], static row => row.Index);
        // "Count" becomes its place with 1 value, "BonusStats:4" its place with 4, and "13:2"
        // place 13 with 2. A name that is not in the table throws, so a renamed row cannot leave
        // an old entry behind.
        return entries.ToDictionary(
            entry => int.TryParse(entry[0], out var place) ? place : places[entry[0]],
            entry => int.Parse(entry.ElementAtOrDefault(1) ?? "1"));
    }

    /// Returns the errors in a row. It contains a name, the Korean and the English text, and those of the other languages.
    static IEnumerable<string> Faults(string[] row, int place, int? values)
    {
        // Column 0 is the name, 1 Korean and 2 English. A short row has no such column and counts
        // as empty.
        var english = row.ElementAtOrDefault(2) ?? "";
        // The first row often stands for "none", and is empty.
        if (english == "" && (place > 0 || row.Length > 1)) yield return "there is no English text";
        // A text without letters is the same in all languages.
        var missing = Language.All.Where((language, i) => !language.IsDraft && string.IsNullOrEmpty(row.ElementAtOrDefault(i + 1)));
        // Marks are removed first, because a tag such as <color> contains letters. "{0} / {1}" has
        // none left and may stay untranslated.
        if (missing.Any() && Mark().Replace(english, "").Any(char.IsLetter)) yield return "a language is missing";
        foreach (var text in row.Skip(1).Where(text => text != ""))
        {
            // Only the Korean and the Japanese text name the inventory that is full.
            if (row[0] != "NotEnoughInventory" && !Marks(text).SequenceEqual(Marks(english)))
                yield return $"\"{text}\" has other values or colours than the English text";
            // Values gives -1 for a broken format, which differs from any expected count and is
            // reported here.
            if (values is { } expected && row[0] != "NotEnoughInventory" && Values(text) != expected)
                yield return $"\"{text}\" must have {expected} values";
            if (text.Count(letter => letter is '!' or '！') > 1) yield return $"\"{text}\" has several exclamation marks";
            // The 12 gives short texts room: an English width of 10 allows 25, and one of 40
            // allows 64. Width splits at the two characters \n, because a row is one line of the
            // file and cannot hold a real line break.
            if (Width(text) > Width(english) * 1.3 + 12) yield return $"\"{text}\" is much longer than the English text";
        }
    }

    static int Values(string text)
    {
        try
        {
            // The count is the highest index plus one, not the number of marks: "{0} {0}" needs 1
            // and "{1}" alone needs 2.
            return CompositeFormat.Parse(text).MinimumArgumentCount;
        }
        catch (FormatException)
        {
            return -1;
        }
    }

    /// <summary>
    /// Matches a tag in angle brackets or a placeholder that starts with a digit, including its
    /// format, such as "{0:n0}".
    /// </summary>
    [GeneratedRegex(@"<[^>]*>|\{\d[^}]*\}")]
    private static partial Regex Mark();

    /// <summary>
    /// Ordinal order does not depend on the culture of the machine, so equal marks come out in the
    /// same sequence.
    /// </summary>
    static IEnumerable<string> Marks(string text) => Mark().Matches(text).Select(mark => mark.Value).Order(StringComparer.Ordinal);

    /// Returns the width of the longest line in Latin letters. East Asian characters are nearly twice as wide.
    static double Width(string text) => Mark().Replace(text, "").Split(@"\n").Max(line => line.Sum(letter => letter >= 'ᄀ' ? 1.8 : 1));

    /// <summary>
    /// Goes up five folders from the build output to reach the source texts, so it depends on the
    /// depth of the output folder.
    /// </summary>
    static string Folder => Path.Combine(AppContext.BaseDirectory, "../../../../../texts");

    static List<(string Name, List<string[]> Rows)> Tables(string group)
    {
        List<(string, List<string[]> Rows)> tables = [];
        // "[Name]" starts a table, empty lines and lines starting with # are skipped, and other
        // lines are rows with columns separated by tabs. A row goes to the table opened last, so a
        // row before the first heading throws. The order of the file is kept, since callers pair
        // tables and rows by position.
        foreach (var line in File.ReadLines(Path.Combine(Folder, $"{group}.tsv")))
            if (line is ['[', .. var name, ']']) tables.Add((name, []));
            else if (line is not ("" or ['#', ..])) tables[^1].Rows.Add(line.Split('\t'));
        return tables;
    }
}
