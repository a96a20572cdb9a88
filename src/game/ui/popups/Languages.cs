using T.Option;

namespace ForemostUI;

/// The languages that the game speaks, each with a flag and the name that its speakers give it.
static class Languages
{
    static readonly string[] s_names = ["", "한국어", "English", "日本語", "Français", "Deutsch", "Русский", "繁體中文", "Español", "Português"];

    internal static readonly SupportLanguge[] All = [.. Enumerable.Range(1, SupportLanguge.End - SupportLanguge.KR).Select(static i => (SupportLanguge)i)];

    internal static Text Name(SupportLanguge language) => Text.Verbatim(s_names[(int)language]);

    /// Portuguese is that of Brazil.
    internal static Sprite? Flag(SupportLanguge language) =>
        Enum.TryParse<Country2>(language == SupportLanguge.PT ? "BR" : $"{language}", out var country) ? R.UI.Sprite(Utl.Resource.Icon.Country.GetId(T.SubId.UICountry.Flag, (Country)country)) : null;

    /// Everything turns at once, and the choice is kept. Choosing the same again does nothing.
    internal static void Choose(SupportLanguge language)
    {
        if (!R.Lang.Reset(language, false)) return;
        S.LocalDisk.Instance.OptionValue.SupportLanguge = language;
        S.LocalDisk.SaveOptionAtDisk();
        // Before the game begins nobody else brings it to the disk.
        Preferences.Flush(wait: false);
        Api.Events.AddEvent(E.ChangeLanguage.GetFromPool());
        Api.Popup.Click();
    }
}
