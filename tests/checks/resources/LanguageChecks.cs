/*
 * Checks how R.Lang chooses its language at the start, how Text objects follow a later change, and
 * how costume and voice numbers become rows of a table. The language is static state, so each test
 * sets what it needs and Dispose loads English again for the tests that follow.
 */
using T.Option;
using T.SubId;
using Wandlight.Layout;
using Xunit;
using MainType = T.Id.MainType;
using Type = T.Unit.Type;

namespace Checks;

public class LanguageChecks : Files.DataFolderTest
{
    public override void Dispose()
    {
        R.Lang.Reset(SupportLanguge.US, true);
        base.Dispose();
    }

    [Theory]
    [InlineData(SupportLanguge.JP, "アイメル")]
    [InlineData(SupportLanguge.TW, "艾梅爾")]
    [InlineData(SupportLanguge.End, "Aimel")]
    [InlineData(SupportLanguge.None, "Aimel")]
    public void The_game_starts_in_the_language_of_the_options_or_in_English(SupportLanguge language, string name)
    {
        // StaticInit reads the language from this file, so it must be written first. End and None
        // are not usable languages and lead to English.
        Api.Disk.SetString("S.LocalDisk.json", Dq.Json.ToJson(new T.Ld.Option { SupportLanguge = language }));
        // The second call is the one after a return to the title screen.
        for (var i = 0; i < 2; i++) R.Lang.StaticInit();
        Assert.Equal(name, R.Lang.Text(LangGuardian.Name, 7));
        Assert.NotEqual("Lang 초기화 안됨", R.Lang.Text(T.Lang.UI.Common.스킬석));
        // Traditional Chinese writes the same characters in another way.
        Assert.Equal(language == SupportLanguge.TW, Wandlight.Layout.Styles.Letters.IdeographFile is not null);
    }

    [Fact]
    public void Damaged_options_are_replaced_by_the_language_of_the_device()
    {
        // The closing brace is missing, so the options cannot be read as JSON.
        Api.Disk.SetString("S.LocalDisk.json", "{ \"SupportLanguge\": 3");
        R.Lang.StaticInit();
        Assert.Equal(S.LocalDisk.DefaultSystemLanguage(), R.Lang.Current);
    }

    [Fact]
    public void Texts_change_with_the_language()
    {
        // These texts are made once, before the language changes, and must look up their words
        // only when they are turned into strings.
        Text[] texts = [Texts.Say(T.Lang.UI.Common.스킬석), Texts.Say(T.Lang.ETC.Content.스테이지_돌파).With(7), Texts.Say(LangGuardian.Name, 7)];
        R.Lang.Reset(SupportLanguge.KR, true);
        Assert.Equal("스킬석 / 한 여행에서 스테이지 7 돌파 / 아이멜", string.Join(" / ", texts));
        R.Lang.Reset(SupportLanguge.DE, true);
        Assert.Equal("Skillstein / Etappe 7 auf einer Reise schaffen / Aimel", string.Join(" / ", texts));
        Assert.Equal(R.Lang.Text(LangGuardianCostume.Title, 7, 1), $"{Texts.Say(LangGuardianCostume.Title, 7, 1)}");
        // Equal texts must be recognised, so that a label does nothing when it gets the same text again.
        Assert.Equal(texts[2], Texts.Say(LangGuardian.Name, 7));
    }

    /// The texts of all costumes and voices are in the same list.
    [Fact]
    public void Costumes_and_voices_have_different_indexes()
    {
        R.Lang.Reset(SupportLanguge.US, true);
        // Row n holds the text "n", so a returned text is the index that R.Lang computed.
        string[]?[] numbers = [.. Enumerable.Repeat(Enumerable.Range(0, 1300).Select(n => $"{n}").ToArray(), 9)];
        foreach (var main in new[] { MainType.LangMasterCostume, MainType.LangGuardianCostume, MainType.LangStory })
            R.Lang.SubTypeWithIndexToLangData[(int)main] = numbers;
        Cases.AssertAll(
            ("the hero's costume", R.Lang.Text(LangMasterCostume.Title, 2, 4), "24"),
            ("a guardian's", R.Lang.Text(LangGuardianCostume.Explain, 40, 9), "409"),
            ("the hero's voice", R.Lang.CostumeVoiceText(Type.마스터, 1, 0, 3), "32"),
            ("a guardian's voice", R.Lang.CostumeVoiceText(Type.가디언, 3, 1, 2), "94"),
            ("in a tale", R.Lang.CostumeVoiceText(Type.스토리, 2, 7, 1), "6"));
    }
}
