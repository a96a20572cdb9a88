namespace Engine;

/// Decides where a line of text can end.
///
/// Korean and Western texts break at spaces, but not before a punctuation mark, as in "Quoi ?".
/// Chinese texts break between any letters, but not before a closing mark.
/// Japanese texts break where a phrase begins: after a punctuation mark, and at the end of hiragana, but not after お as in お茶.
/// Paths break after a slash.
static class LineBreaks
{
    const int ShortWord = 4;
    const string Sentences = "。！？….!?", Phrases = "、，；：）」』】〕》〉,;", Quotes = "」』’”“»\"", Begins = "（「『【〔《〈";
    const string NeverFirst = $"{Sentences}{Phrases}．’”ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ:)]}}%×»", NeverLast = $"{Begins}‘“([{{";

    internal static bool CanBreak(int before, int after, bool japanese)
    {
        if (after == ' ') return false;
        if (NeverFirst.Contains((char)after)) return false;
        if (before == ' ' || before is '/' or '\\' && char.IsLetter((char)after)) return true;
        if (!(Ideographic(before) || Ideographic(after)) || NeverLast.Contains((char)before)) return false;
        if (!japanese) return true;
        // Hiragana after a closing bracket belong to it, as in 「石」を.
        if (Hiragana(after)) return "、。！？…,.!?".Contains((char)before);
        return NeverFirst.Contains((char)before) && !Kana(before)
            || NeverLast.Contains((char)after)
            || Hiragana(before) && before is not ('お' or 'ご');
    }

    /// Returns how bad a line break is: 0 after a sentence, more after a phrase or a word, even more after a short word such as "the", and
    /// most where it could split a Chinese word. `lastLetter` is the last letter before spaces and closing quotes, and `word` the length of
    /// the last word.
    ///
    /// A number stays on the line of the colon before it. Chinese texts have spaces only around foreign words and numbers, so these are
    /// good places for a break.
    internal static float Cost(int lastLetter, int before, int after, int word, bool chinese) =>
        Sentences.Contains((char)lastLetter) ? 0
        : Phrases.Contains((char)lastLetter) || Phrases.Contains((char)before) || Begins.Contains((char)after) ? .2f
        : lastLetter == ':' ? char.IsDigit((char)after) ? 1 : .2f
        : before != ' ' ? chinese ? 3 : .5f
        : chinese ? .2f
        : word < ShortWord ? .7f : .5f;

    internal static bool IsLetter(int letter) => letter != ' ' && !Quotes.Contains((char)letter);

    static bool Hiragana(int letter) => letter is >= 0x3040 and < 0x30A0;

    internal static bool Kana(int letter) => letter is >= 0x3040 and < 0x3100;

    internal static bool Han(int letter) => letter is >= 0x3400 and < 0xA000;

    static bool Ideographic(int letter) =>
        letter is >= 0x3000 and < 0x3130 or >= 0x3190 and < 0xAC00 or >= 0xF900 and < 0xFB00 or >= 0x20000;
}
