using T.Option;
using T.SubId;

namespace R;

public static class Sprites
{
    /// A banner with words in it. Where a language has none of its own, the Korean one stands in.
    public static Sprite? UIRuntimeContrySprite(int id, SupportLanguge lang)
    {
        Api.Id.FromId(id, out UIRuntimeLangList subType, out var index);
        if (Api.Id.GetSubProperty(T.Id.MainType.UIRuntimeLangList, (int)subType)?.ResourcePathType is not { } pattern) return null;
        return Resources.Get<Sprite>(Inner.TypeToResourcePath(pattern, lang, index)) ?? Resources.Get<Sprite>(Inner.TypeToResourcePath(pattern, index));
    }
}
