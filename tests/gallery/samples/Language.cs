namespace Gallery;

public sealed record Language(string Name, Picture Flag)
{
    public static readonly Language
        Korean = new("한국어", SampleArt.Korea), English = new("English", SampleArt.America), Japanese = new("日本語", SampleArt.Japan),
        Chinese = new("繁體中文", SampleArt.Taiwan), German = new("Deutsch", SampleArt.Germany), French = new("Français", SampleArt.France),
        Spanish = new("Español", SampleArt.Spain), Portuguese = new("Português", SampleArt.Brazil), Russian = new("Русский", SampleArt.Russia);

    public static readonly Language[] All = [Korean, English, Japanese, Chinese, German, French, Spanish, Portuguese, Russian];

    public Text OwnName => Text.Verbatim(Name);
}
