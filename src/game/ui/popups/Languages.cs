using T.Option;

namespace ForemostUI;

/// Used by all screens where the player can choose the language.
static class Languages
{
    internal static Sprite? Flag(Language language) =>
        Enum.TryParse<Country2>(language.Code, out var country)
            ? R.UI.Sprite(Utl.Resource.Icon.Country.GetId(T.SubId.UICountry.Flag, (Country)country))
            : null;

    /// Shows all texts in the language, and saves the choice. Does nothing if the language is already in use.
    internal static void Choose(SupportLanguge language)
    {
        if (!R.Lang.Reset(language, false)) return;
        S.LocalDisk.Instance.OptionValue.SupportLanguge = language;
        S.LocalDisk.SaveOptionAtDisk();
        // Before the game starts, nothing else writes the preferences to the disk.
        Preferences.Flush(wait: false);
        Api.Events.AddEvent(E.ChangeLanguage.GetFromPool());
        Api.Popup.Click();
    }
}
