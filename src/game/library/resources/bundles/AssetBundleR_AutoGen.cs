/*
 * Resolves sound and sprite group kinds to assets, key enumerations and bundle kinds. The public
 * methods go through Find, so an unknown kind ends in null, or in the bundle kind for index -1.
 */
namespace KZ;

partial class AssetBundleR_AutoGen
{
    // Finds assets by the name of their group. Returns null for an unknown group.

    static AssetGroup<Sound>? Find(K.RSounds.E kind) => K.RSounds.ToIndex(kind) is >= 0 and var index ? Instance.Sounds[index] : null;
    static AssetGroup<Engine.Sprite>? Find(K.RSprites.E kind) =>
        K.RSprites.ToIndex(kind) is >= 0 and var index ? Instance.Sprites[index] : null;

    /// <summary>
    /// TryParse also accepts numeric text such as "3", so IsDefined must confirm that resName is a
    /// real key name. Any other text is passed on as key -1.
    /// </summary>
    static TAsset? Get<TAsset>(AssetGroup<TAsset>? group, string resName) where TAsset : class =>
        group?.Get(Enum.TryParse(group.Keys, resName, out var key) && Enum.IsDefined(group.Keys, resName) ? (int)key : -1, group.Bundle);

    public static Sound? GetSound(K.RSounds.E kind, string resName) => Get(Find(kind), resName);
    public static Engine.Sprite? GetSprite(K.RSprites.E kind, string resName) => Get(Find(kind), resName);
    public static Type? ToSystemEnum(K.RSounds.E kind) => Find(kind)?.Keys;
    public static Type? ToSystemEnum(K.RSprites.E kind) => Find(kind)?.Keys;
    public static K.AssetBundleR.E ToAssetBundleRKind(K.RSounds.E kind) => K.AssetBundleR.GetByIndex(Find(kind)?.Bundle ?? -1);
    public static K.AssetBundleR.E ToAssetBundleRKind(K.RSprites.E kind) => K.AssetBundleR.GetByIndex(Find(kind)?.Bundle ?? -1);
}
