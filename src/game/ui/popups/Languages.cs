using T.Option;

namespace ForemostUI;

/// How the player chooses the language.
static class Languages
{
    internal static Sprite? Flag(Language language) =>
        Enum.TryParse<Country2>(language.Code, out var country)
            ? R.UI.Sprite(Utl.Resource.Icon.Country.GetId(T.SubId.UICountry.Flag, (Country)country))
            : null;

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
