using T.Option;

namespace KZ;

/// Banners that are downloaded from a server, one for each language. Large ones are stored with the saves, and downloaded only once.
public static partial class TextureTextureDownload
{
    const int MinStoredLength = 100_001;

    /// The address of the server for banners. Without one, there are no banners.
    static string Server => Servers.Address("WANDLIGHT_BANNERS");
    internal static bool HasServer => Server != "";

    public static string MainPopupSpritePathName(MainPopupKind kind, SupportLanguge language, int season) =>
        $"{Key(kind, language, season)}.png";

    static string Key(MainPopupKind kind, SupportLanguge language, int season) =>
        $"MainPoup_{kind}_{language}{(kind is MainPopupKind.SessionMain or MainPopupKind.SessionSub ? $"_{season:D3}" : "")}";

    /// Shows a banner in an image. If the image is null, the banner is only downloaded and stored.
    public static IEnumerator<Pause> SetMainPopupSprite(MainPopupKind kind, SupportLanguge language, int season, Image? image)
    {
        yield return Pause.Frame;
        if (Language.Of(language) is null) language = SupportLanguge.US;
        var picture = image is null ? null : LoadPNG(kind, language, season);
        if (picture is null)
        {
            if (!HasServer) yield break;
            var request = Web.Get($"{Server}Venko/MainPopup/{MainPopupSpritePathName(kind, language, season)}");
            yield return Pause.Until(request);
            if (request.Status != 200 || request.Picture is not { } fetched) yield break;
            SaveTextureToFile(picture = fetched, kind, language, season);
        }
        if (image.Exists()) image.Picture = Pictures.ToSprite(picture, Key(kind, language, season));
    }

    /// Returns the stored banner, or null if there is none or it cannot be read.
    public static Pixels? LoadPNG(MainPopupKind kind, SupportLanguge language, int season)
    {
        var text = Api.Disk.GetString(Key(kind, language, season), "");
        var file = new byte[text.Length];
        return text != "" && Convert.TryFromBase64String(text, file, out var length) ? Pictures.Read(file.AsSpan(0, length)) : null;
    }

    public static void SaveTextureToFile(Pixels picture, MainPopupKind kind, SupportLanguge language, int season)
    {
        var text = Convert.ToBase64String(Pictures.ToPng(picture));
        if (text.Length >= MinStoredLength) Api.Disk.SetString(Key(kind, language, season), text);
    }

    /// Deletes the banner files of older versions. The folder also contains other files, which must stay.
    public static void DeleteAllTexture()
    {
        foreach (var name in Persistent.List())
            if (name.StartsWith("MainPoup_", StringComparison.Ordinal)) Persistent.Delete(name);
    }
}
