namespace Engine;

/// Where a line may end. Korean and Western texts break between words, but not before a sign as in "Quoi ?"; Japanese and Chinese between letters, but not before a closing sign.
static class LineBreaks
{
    const string NeverFirst = "、。，．！？：；）」』】〕》〉’”…ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ,.!?:;)]}%»", NeverLast = "（「『【〔《〈‘“([{";

    internal static bool Allowed(int before, int after)
    {
        if (after == ' ') return false;
        if (NeverFirst.Contains((char)after)) return false;
        return before == ' ' || (Ideographic(before) || Ideographic(after)) && !NeverLast.Contains((char)before);
    }

    static bool Ideographic(int letter) => letter is >= 0x3000 and < 0x3130 or >= 0x3190 and < 0xAC00 or >= 0xF900 and < 0xFB00 or >= 0x20000;
}
