using T.SubId;
using Id = Api.Id;
using MainType = T.Id.MainType;

namespace R;

/// Finds pictures by their packed ids. The last part of a picture's path is its name in the bundles.
/// Usually the game makes the bundles itself: the pictures from recipes, and the voices as babble (BuiltInBundles).
/// If WANDLIGHT_BUNDLES contains the address of a server, they are downloaded (WebBundles). WANDLIGHT_BANNERS does the same for banners.
/// WANDLIGHT_EDITION=Sarvo starts the edition with voices.
public static class LoadResource
{
    /// Caches the names of pictures by id. Creating a name from its pattern takes longer than finding the picture.
    static readonly Dictionary<int, string> s_units = [];
    static readonly string[] s_unbundledPrefixes = ["Guardian_", "Master_", "Story_"];

    public static string GetUnitPath(Type pathType, UnitLoadResource subType, int unitIndex, int costumeIndex, int indexType)
    {
        if (subType is UnitLoadResource.MapMonster or UnitLoadResource.MapMimic)
            return Inner.TypeToResourcePath(pathType, unitIndex, indexType);
        return Inner.TypeToResourcePath(pathType, unitIndex, HasNoCostumes(subType) ? 0 : costumeIndex, indexType);
    }

    static bool HasNoCostumes(UnitLoadResource subType) => subType is
        UnitLoadResource.MapDeath or UnitLoadResource.UIMiddleStory
        or UnitLoadResource.MapChampion or UnitLoadResource.UIMiddleChampion
        or UnitLoadResource.UILargeChampion or UnitLoadResource.PopupLargeChampion
        or UnitLoadResource.MapServantRaid or UnitLoadResource.UIMiddleServantRaid
        or UnitLoadResource.UILargeServantRaid or UnitLoadResource.PopupLargeServantRaid;

    static string NameOf(string path) => path[(path.LastIndexOf('/') + 1)..];

    static Type? Pattern(MainType main, int subType) => Id.GetSubProperty(main, subType)?.ResourcePathType;

    /// Returns null if the unit's bundle is not loaded yet. The hero, the characters of stories and a few costumes are in no bundle, and
    /// are always available.
    public static Sprite? UnitSpriteRequest(int id)
    {
        if (!s_units.TryGetValue(id, out var name))
        {
            Id.FromId(id, out UnitLoadResource subType, out var unitIndex, out var indexType, out var costumeIndex);
            if (Pattern(MainType.UnitLoadResource, (int)subType) is not { } pattern)
            {
                Dev.LogErrorFormat("{0}은 리소스 로드 방법을 정의 하지 않았다", subType);
                return null;
            }
            s_units.Add(id, name = NameOf(GetUnitPath(pattern, subType, unitIndex, costumeIndex, (int)indexType)));
        }
        return IsInBundle(name) ? GetSprite(name) : s_unbundledPrefixes.Any(name.StartsWith) ? Named.Sprite(name) : null;
    }

    public static Sprite? MainStorySpriteRequest(int id)
    {
        Id.FromId(id, out StoryLoadResource subType, out var index);
        return Get(MainType.StoryLoadResource, (int)subType, index, (int)subType);
    }

    public static Sprite? StageSpriteRequest(int id)
    {
        Id.FromId(id, out StageLoadResource subType, out var index);
        return Get(MainType.StageLoadResource, (int)subType, index / 100, index % 100)
            ?? GetDrawnBackground(MainType.StageLoadResource, (int)subType, index / 100, index % 100);
    }

    /// Returns the background of a battle, of a guardian's page in the album, or of a story.
    public static Sprite? BgSpriteRequest(int id)
    {
        Id.FromId(id, out BgLoadResource subType, out var index);
        ReadOnlySpan<int> numbers = subType switch
        {
            BgLoadResource.AlbumGuardianBg => [index / 1000, index % 1000 / 10, index % 10],
            BgLoadResource.ComicStoryBg => [index],
            _ => [index / 100, index % 100],
        };
        if (Get(MainType.BgLoadResource, (int)subType, numbers) is { } picture) return picture;
        return subType == BgLoadResource.ComicStoryBg ? null : GetDrawnBackground(MainType.BgLoadResource, (int)subType, numbers);
    }

    static Sprite? Get(MainType main, int subType, params ReadOnlySpan<int> numbers)
    {
        if (Pattern(main, subType) is not { } pattern) return null;
        var path = Inner.TypeToResourcePath(pattern, numbers);
        return IsInBundle(path) ? GetSprite(path) : null;
    }

    /// Returns a background that is in no bundle of this edition. It is drawn by the game, like the units that belong to it.
    static Sprite? GetDrawnBackground(MainType main, int subType, params ReadOnlySpan<int> numbers)
    {
        if (numbers[0] >= (int)T.Guardian.GuardianType.End || Pattern(main, subType) is not { } pattern) return null;
        var name = NameOf(Inner.TypeToResourcePath(pattern, numbers));
        return IsInBundle(name) ? null : Named.Sprite(name);
    }

    /// Searches the common bundles first, then those of this edition's seasons.
    public static Sprite? GetSprite(string path)
    {
        var name = NameOf(path);
        if (KZ.K.Sprite.GetByName(name) is not KZ.K.Sprite.E.None and var common) return KZ.R.Sprite.Get(common);
        return KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo
            ? KZ.R.Sarvo.Get(KZ.K.Sarvo.GetByName(name))
            : KZ.R.Quorvel.Get(KZ.K.Quorvel.GetByName(name));
    }

    /// True if a bundle of this edition contains the picture. One edition has no bundles for seasons.
    static bool IsInBundle(string path) => GetAssetBundleData(path) is { IsForThisEdition: true };

    /// Returns the bundle that contains a picture, or null.
    public static KZ.AssetBundleData? GetAssetBundleData(string path)
    {
        var name = NameOf(path);
        if (KZ.K.Sprite.GetByName(name) is not KZ.K.Sprite.E.None and var common) return KZ.R.Sprite.GetAssetBundleData(common);
        return KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo
            ? KZ.R.Sarvo.GetAssetBundleData(KZ.K.Sarvo.GetByName(name))
            : KZ.R.Quorvel.GetAssetBundleData(KZ.K.Quorvel.GetByName(name));
    }
}
