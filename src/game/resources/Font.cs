using T.Option;

namespace R;

/// One font writes all languages; only the shapes of ideographs follow the chosen one.
public static class Font
{
    const string Chinese = "fonts/chinese.ttf";

    public static void Use(SupportLanguge lang) => Styles.Letters.Ideographs = lang is SupportLanguge.TW or SupportLanguge.CN ? Chinese : null;
}
