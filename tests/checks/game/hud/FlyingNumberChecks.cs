/*
 * Checks the numbers and texts that fly up in battle: how many fit, when they end, and how they
 * are written. Make builds only the data and event managers and an ImageFontMaker, and the tests
 * read its Messages without looking at pictures.
 */
using System.Numerics;
using Xunit;

namespace Checks;

public class FlyingNumberChecks
{
    const float Step = 1 / 45f;

    static ImageFontMaker Make()
    {
        Headless.Begin();
        T.DqData.Set(T.IDqData.Kind.Global_Client, new T.Global.Client(T.Global.Client.InitType.SetByDefault));
        Headless.Make(new Api.Events());
        Headless.Make(new S.EventManager());
        return Headless.Make(new ImageFontMaker(ImageFontMaker.Type.Normal, 0));
    }

    static int CountMessages(ImageFontMaker maker) => maker.Messages.Length;

    /// At most 32 messages are shown at once. Further ones are dropped.
    [Fact]
    public void Messages_end_and_make_room_for_others()
    {
        var maker = Make();
        for (var i = 0; i < 40; i++) maker.ViewMessage(1_234_567, Vector3.Zero, ImageFontMaker.ViewMessageKind.LinerUp, true);
        // Both calls come after the limit is reached. A negative number and an empty text must
        // leave the count at 32.
        maker.ViewMessage(-1, Vector3.Zero, ImageFontMaker.ViewMessageKind.LinerUp, true);
        maker.ViewMessage("", Vector3.Zero, ImageFontMaker.ViewMessageKind.LinerUp);
        Assert.Equal(32, CountMessages(maker));
        // This is 45 frames, or one second, after which all messages must have ended.
        Headless.Run((int)(1 / Step));
        Assert.Equal(0, CountMessages(maker));
        // Zero is shown as a message, and the emptied places can be used again.
        maker.ViewMessage(0, Vector3.Zero, ImageFontMaker.ViewMessageKind.LinerUp, true);
        Assert.Equal(1, CountMessages(maker));
        maker.Clear();
        Assert.Equal(0, CountMessages(maker));
    }

    /// Gold is shown as a text, damage as a number.
    [Theory]
    [InlineData(false, "12,345")]
    [InlineData(true, "12 345")]
    public void Numbers_use_the_thousands_separator_of_the_language(bool decimalComma, string shown)
    {
        var maker = Make();
        Text.LanguageChanged(decimalComma);
        maker.ViewMessage(12_345, Vector3.Zero, ImageFontMaker.ViewMessageKind.LinerUp, true);
        maker.ViewMessage("!12,345", Vector3.Zero, ImageFontMaker.ViewMessageKind.LinerUp);
        // The language is static, so it is set again before the assertion, which may throw.
        // Messages must keep the separator they were given when added.
        Text.LanguageChanged();
        Assert.Equal([shown, $"!{shown}"], maker.Messages);
    }

    [Theory]
    [InlineData(999_999, 999_999, '0')]
    [InlineData(1_999_999, 1_999, 'K')]
    [InlineData(1_234_567_890, 1_234, 'M')]
    [InlineData(1_000_000_000_000, 1_000, 'B')]
    [InlineData(1_000_000_000_000_000, 1_000, 'T')]
    public void Large_numbers_get_a_unit(long number, long shown, char unit)
    {
        var length = Utl.Number.NumberLength(number);
        // DamageRank shortens number in place, and the tuple reads it after the call. The rest is
        // cut off, not rounded: 1,999,999 becomes 1,999 with K, while 999,999 stays whole with
        // '0'.
        Assert.Equal((unit, shown), (ImageFontMaker.DamageRank(ref number, ref length), number));
    }
}
