namespace Engine;

/// Where a line may end. Korean and Western texts break between words, but not before a sign as in "Quoi ?"; Chinese between letters, but
/// not before a closing sign; Japanese where a phrase begins: after a sign, and where hiragana end, but not in お茶. Paths part behind
/// a folder.
static class LineBreaks
{
    /// What is over where a line ends.
    internal enum End { Word, Phrase, Sentence }

    const string Sentences = "。！？….!?", Phrases = "、，；：）」』】〕》〉,;", Quotes = "」』’”“»\"", Begins = "（「『【〔《〈";
    const string NeverFirst = $"{Sentences}{Phrases}．’”ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ:)]}}%×»", NeverLast = $"{Begins}‘“([{{";

    internal static bool Allowed(int before, int after, bool japanese)
    {
        if (after == ' ') return false;
        if (NeverFirst.Contains((char)after)) return false;
        if (before == ' ' || before is '/' or '\\' && char.IsLetter((char)after)) return true;
        if (!(Ideographic(before) || Ideographic(after)) || NeverLast.Contains((char)before)) return false;
        if (!japanese) return true;
        // What follows a closing bracket belongs to it, as in 「石」を.
        if (Hiragana(after)) return "、。！？…,.!?".Contains((char)before);
        return NeverFirst.Contains((char)before) && !Kana(before)
            || NeverLast.Contains((char)after)
            || Hiragana(before) && before is not ('お' or 'ご');
    }

    /// Said is the last letter before spaces and closing quotes. Chinese has a space only around a foreign word or number.
    internal static End Between(int said, int before, int after) =>
        Sentences.Contains((char)said) ? End.Sentence
        : Phrases.Contains((char)said) || Phrases.Contains((char)before) || Begins.Contains((char)after) ? End.Phrase
        : before == ' ' && (Han(said) || Han(after)) ? End.Phrase
        : End.Word;

    internal static bool Says(int letter) => letter != ' ' && !Quotes.Contains((char)letter);

    static bool Hiragana(int letter) => letter is >= 0x3040 and < 0x30A0;

    internal static bool Kana(int letter) => letter is >= 0x3040 and < 0x3100;

    internal static bool Han(int letter) => letter is >= 0x3400 and < 0xA000;

    static bool Ideographic(int letter) =>
        letter is >= 0x3000 and < 0x3130 or >= 0x3190 and < 0xAC00 or >= 0xF900 and < 0xFB00 or >= 0x20000;
}
