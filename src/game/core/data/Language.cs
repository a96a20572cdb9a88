namespace T.Option;

/// A language that the game speaks: by which letters files, columns and flags know it, what its speakers call it, and how the system does
/// ("pt", "zh-Hant").
/// What writes the texts while building reads this list too, so nothing here may ask the game.
public sealed partial record Language(string Code, string Name, string Tag)
{
    public bool DecimalComma { get; init; }

    /// The font whose ideographs its readers know; all others read the Japanese ones.
    public string? Ideographs { get; init; }

    /// Not all of it is translated yet. What is missing is said in English.
    public bool IsDraft { get; init; }

    /// In the order of their columns in `texts`.
    public static readonly Language[] All =
    [
        new("KR", "한국어", "ko"),
        new("US", "English", "en"),
        new("JP", "日本語", "ja"),
        new("FR", "Français", "fr") { DecimalComma = true },
        new("DE", "Deutsch", "de") { DecimalComma = true },
        new("RU", "Русский", "ru") { DecimalComma = true },
        new("TW", "繁體中文", "zh-Hant") { Ideographs = "fonts/chinese.ttf" },
        new("ES", "Español", "es") { DecimalComma = true },
        new("PT", "Português", "pt") { DecimalComma = true },
    ];
}
