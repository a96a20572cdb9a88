using System.Globalization;
using Engine.Services;

namespace Engine;

public enum DeviceKind { Phone, Desktop, Editor }

/// The machine that runs the game, and the services of its platform. A desktop has no such services, so the default ones only simulate
/// them.
public static class Device
{
    /// Every desktop counts as an editor. The game then supports a mouse, and uses Escape like the back key of a phone.
    public static DeviceKind Kind => DeviceKind.Editor;

    /// A random ID. It stays the same as long as the data folder does.
    public static string Id => Convert.ToHexStringLower(PlayerFile.ReadOrCreateKey(Path.Combine(Folders.Data, "device"), 16));

    /// The system language without a country, such as "ko", "pt" or "zh-Hant"; "en" if it is unknown.
    public static string Language { get; set; } = NameOf(CultureInfo.InstalledUICulture);

    internal static string NameOf(CultureInfo culture)
    {
        var language = culture.IsNeutralCulture ? culture : culture.Parent;
        return language.Name == "" ? "en" : language.Name;
    }

    /// The country in three letters, such as "KOR"; empty if it is unknown.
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

    /// Makes the device vibrate for a moment; null if it cannot, as on a desktop.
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
