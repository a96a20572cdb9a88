namespace T.Option;

/// A language of the game. Code is used for files, columns and flags, Name is what its speakers call it, and Tag is the name that the
/// system uses ("pt", "zh-Hant").
/// The code generator also contains this file, so it must not use other parts of the game.
public sealed partial record Language(string Code, string Name, string Tag)
{
    public bool DecimalComma { get; init; }

    /// The font with the ideographs of this language. All others use the Japanese ones.
    public string? IdeographFont { get; init; }

    /// True if the translation is not complete. Missing texts are shown in English.
    public bool IsDraft { get; init; }

    /// In the order of the columns in `texts`.
    public static readonly Language[] All =
    [
        new("KR", "한국어", "ko"),
        new("US", "English", "en"),
        new("JP", "日本語", "ja"),
        new("FR", "Français", "fr") { DecimalComma = true },
        new("DE", "Deutsch", "de") { DecimalComma = true },
        new("RU", "Русский", "ru") { DecimalComma = true },
        new("TW", "繁體中文", "zh-Hant") { IdeographFont = "fonts/chinese.ttf" },
        new("ES", "Español", "es") { DecimalComma = true },
        new("PT", "Português", "pt") { DecimalComma = true },
    ];
}
