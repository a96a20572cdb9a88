using T.SubId;

namespace R;

public static class Sprites
{
    /// Returns the banner of an event or package. The window adds the texts, so the banner is the same in all languages.
    public static Sprite UIRuntimeContrySprite(int id)
    {
        Api.Id.FromId(id, out UIRuntimeLangList subType, out var index);
        return Named.Sprite($"{subType}_{index:D5}");
    }
}
