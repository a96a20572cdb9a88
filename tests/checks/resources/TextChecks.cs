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
}
