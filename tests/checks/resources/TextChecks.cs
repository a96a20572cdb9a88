using T.Option;
using T.SubId;
using Xunit;

namespace Checks;

public class TextChecks
{
    public TextChecks() => Headless.Begin();

    [Fact]
    public void Every_language_has_every_table()
    {
        for (var language = SupportLanguge.KR; language < SupportLanguge.End; language++) Assert.True(R.Lang.Reset(language, true), $"{language}: {string.Join('\n', Headless.Errors)}");
        Cases.Hold(
            ("once", R.Lang.Reset(SupportLanguge.PT, false), false), ("no such language", R.Lang.Reset(SupportLanguge.CN, false), false), ("the old one stays", R.Lang.Reset(SupportLanguge.PT, false), false),
            ("no such place", R.Lang.Text(LangGuardian.Name, 9999), "Lang의 index가 경계 범위를 넘었다."), ("nobody speaks", R.Lang.CostumeVoiceText(T.Unit.Type.시즌_챔피언, 1, 1, 1), ""));
    }

    /// The table of the stories and the texts come from one list, so their numbers must meet.
    [Fact]
    public void Every_line_of_a_tale_has_its_words()
    {
        R.Lang.Reset(SupportLanguge.US, true);
        var story = Dq.Json.ToObject<T.Db.Story.Story>(Shipped.Text("DefaultDatas/Db/Story.json"));
        Assert.Equal((17, 20), (story.MainStory.Films.Length, story.SubStory.Films.Length));
        foreach (var film in story.SubStory.Films)
        {
            Assert.All(film.Scripts, line => Assert.InRange(R.Lang.Text(LangStory.SubScript, line.TextIndex + (film.TitleId - 1) * C.Story.SubScriptTerm).Length, 1, 95));
            Assert.All(film.Scripts, line => Assert.InRange(line.CharacterIndex, 0, film.Characters.Length - 1));
        }
        Assert.Equal(("One Slipper", "Good night, Senagel."), (R.Lang.Text(LangStory.SubTitle, 1), R.Lang.Text(LangStory.SubScript, 12 + 19 * 30)));
    }
}
