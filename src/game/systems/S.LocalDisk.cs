using T.Option;

namespace S;

/// What the player has chosen on this device.
public sealed partial class LocalDisk : Manager<LocalDisk>
{
    public T.Ld.Option OptionValue { get; private set; } = new();

    public static SupportLanguge DefaultSystemLanguage() => Device.Language switch
    {
        "ko" => SupportLanguge.KR,
        "ja" => SupportLanguge.JP,
        "fr" => SupportLanguge.FR,
        "de" => SupportLanguge.DE,
        "ru" => SupportLanguge.RU,
        "zh-Hant" => SupportLanguge.TW,
        "es" => SupportLanguge.ES,
        "pt" => SupportLanguge.PT,
        _ => SupportLanguge.US,
    };
}
