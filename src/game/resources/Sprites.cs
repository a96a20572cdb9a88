using T.SubId;

namespace R;

public static class Sprites
{
    /// The banner of an event or a package. Its window writes the words, so one banner serves all languages.
    public static Sprite UIRuntimeContrySprite(int id)
    {
        Api.Id.FromId(id, out UIRuntimeLangList subType, out var index);
        return Named.Sprite($"{subType}_{index:D5}");
    }
}
