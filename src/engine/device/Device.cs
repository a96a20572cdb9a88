using System.Globalization;
using Engine.Services;

namespace Engine;

public enum DeviceKind { Phone, Desktop, Editor }

/// The machine that the game runs on, and the services around it. Those that a desktop lacks are played by stand-ins;
/// assign others to replace them.
public static class Device
{
    /// Every desktop answers as if the game were made on it: it has a mouse, and Escape is the back key of a phone.
    public static DeviceKind Kind => DeviceKind.Editor;

    /// The same at every start with the same data folder.
    public static string Id => Convert.ToHexStringLower(PlayerFile.Unique(Path.Combine(Folders.Data, "device"), 16));

    /// The language of the system, without a country: "ko", "pt", "zh-Hant" ...; "en" if it names none.
    public static string Language { get; set; } = NameOf(CultureInfo.InstalledUICulture);

    internal static string NameOf(CultureInfo culture)
    {
        var language = culture.IsNeutralCulture ? culture : culture.Parent;
        return language.Name == "" ? "en" : language.Name;
    }

    /// Where it stands, in three letters: "KOR"; empty if the system does not tell.
    public static string Country { get; set; } = CountryOf(CultureInfo.InstalledUICulture);

    internal static string CountryOf(CultureInfo culture)
    {
        try
        {
            return new RegionInfo(culture.Name).ThreeLetterISORegionName;
        }
        catch (ArgumentException)
        {
            return "";
        }
    }

    /// Shakes the device for a moment; null where nothing can shake, as on a desktop.
    public static Action? Vibration { get; set; }

    /// The player's account at the platform, and the one at a social network.
    public static Account Account { get; set; } = new();
    public static Account SocialAccount { get; set; } = new();

    public static Achievements Achievements { get; set; } = new();
    public static Store Store { get; set; } = new();
    public static PaymentDesk PaymentDesk { get; set; } = new();
    public static Ads Ads { get; set; } = new();
    public static Forum Forum { get; set; } = new();
    public static Browser Browser { get; set; } = new();
}
