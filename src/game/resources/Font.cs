using T.Option;

namespace R;

/// One font writes all languages; only the shapes of ideographs follow the chosen one.
public static class Font
{
    public static void Use(Language? language) => Styles.Letters.Ideographs = language?.Ideographs;
}
