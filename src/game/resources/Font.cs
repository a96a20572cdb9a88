using T.Option;

namespace R;

/// All languages share one font. Only the shapes of Chinese characters depend on the language.
public static class Font
{
    public static void Use(Language? language) => Styles.Letters.IdeographFile = language?.IdeographFont;
}
