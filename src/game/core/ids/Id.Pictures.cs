using T.Db.Guardian;
using T.Guardian;
using T.SubId;
using MainType = T.Id.MainType;
using UnitPicture = T.SubId.UnitLoadResource;
using UnitPictureKind = T.IdIndexType.UnitLoadResource;

namespace Api;

// Ids of pictures that are loaded one by one: stories, stages, backgrounds and units.
partial class Id
{
    public enum UnitLoadResourceRelate { Guardian, Master, Champion, Story, Default }

    public static int MainStoryResourceId(int storyIndex) => ToId(MainType.StoryLoadResource, (int)StoryLoadResource.Main, storyIndex);
    public static void FromId(int id, out StoryLoadResource subType, out int index) =>
        FromId<StoryLoadResource>(id, out subType, out index);

    public static int StageResourceId(GuardianType type) =>
        ToId(MainType.StageLoadResource, (int)StageLoadResource.Normal, (int)type * 100);
    public static void FromId(int id, out StageLoadResource subType, out int index) =>
        FromId<StageLoadResource>(id, out subType, out index);

    public static int BgResourceId(GuardianType type) => ToId(MainType.BgLoadResource, (int)BgLoadResource.Normal, (int)type * 100);
    public static int ComicStoryBgResourceId(int bgIndex) => ToId(MainType.BgLoadResource, (int)BgLoadResource.ComicStoryBg, bgIndex);
    public static void FromId(int id, out BgLoadResource subType, out int index) => FromId<BgLoadResource>(id, out subType, out index);

    /// The first two costumes of a guardian share a background.
    public static int AlbumGuardianBgResourceId(GuardianType gType, int costumeIndex, bool have)
    {
        var index = PictureIndex((int)gType, costumeIndex < 2 ? 0 : costumeIndex, silhouette: !have);
        return ToId(MainType.BgLoadResource, (int)BgLoadResource.AlbumGuardianBg, index);
    }

    public static void FromId(int id, out BgLoadResource subType, out GuardianType gType, out int costumeIndex)
    {
        FromId(id, out subType, out var index);
        (gType, costumeIndex) = ((GuardianType)(index / 1000), index % 1000 / 10);
    }

    // The champion of a raid is the hero or a guardian in the costume of that season.

    /// Returns the costume of a season's raid. Only the first seasons have two; preferBetter selects the better one.
    static SpecialCostume? RaidCostume(int season, bool preferBetter)
    {
        var table = (Guardians)T.DqData.Get(T.IDqData.Kind.Db_Guardian)!;
        var (first, other) = preferBetter
            ? (SpecialCostumeType.RaidGrade2, SpecialCostumeType.RaidGrade1)
            : (SpecialCostumeType.RaidGrade1, SpecialCostumeType.RaidGrade2);
        return Dq.Ask.Guardian.GetRaidCostume(table, season, first) ?? Dq.Ask.Guardian.GetRaidCostume(table, season, other);
    }

    /// Returns the index of the champion's stage and background, which depend on the costume.
    static int ChampionIndex(int championType) =>
        RaidCostume(championType, preferBetter: false) is { } costume ? costume.UnitIndex * 100 + costume.BgIndex : 0;

    public static int StageResourceId(int championType) =>
        ToId(MainType.StageLoadResource, (int)StageLoadResource.Champion, ChampionIndex(championType));
    public static int BgResourceId(int championType) =>
        ToId(MainType.BgLoadResource, (int)BgLoadResource.Champion, ChampionIndex(championType));

    /// Returns the picture of the hero or guardian in the champion's costume. From the second raid of a day on, it is the better costume.
    public static int UnitLoadResourceId(UnitPicture subType, T.Champion.Type championType, UnitPictureKind indexType)
    {
        var raids = Dq.Ask.User.GetRaidAccept((T.Ud.Server)T.DqData.Get(T.IDqData.Kind.Ud_Server)!, T.Server.RaidType.SeasonRaid);
        if (RaidCostume((int)championType, preferBetter: raids > 1) is not { } costume) return UnitLoadResourceId(subType, 0, 0, indexType);
        var isHero = costume.UnitType == T.Unit.Type.마스터;
        subType = subType switch
        {
            UnitPicture.UIMiddleChampion => isHero ? UnitPicture.UIMiddleMaster : UnitPicture.UIMiddleGuardian,
            UnitPicture.PopupLargeChampion => isHero ? UnitPicture.PopupLargeMaster : UnitPicture.PopupLargeGuardian,
            UnitPicture.UILargeChampion => isHero ? UnitPicture.UILargeMaster : UnitPicture.UILargeGuardian,
            _ => isHero ? UnitPicture.UILargeMaster : UnitPicture.MapGuardian,
        };
        return UnitLoadResourceId(subType, costume.UnitIndex, costume.CostumeIndex, indexType);
    }

    // Pictures of units. Their ids have the main type of the stages. Units without costumes, such as monsters, have more digits for their
    // index.

    public static int UnitLoadResourceId(UnitPicture subType, int unitIndex, int costumeIndex, UnitPictureKind indexType)
    {
        var hasCostumes = TypeToUnitLoadResourceRelate(subType) != UnitLoadResourceRelate.Default;
        var pictureIndex = hasCostumes ? PictureIndex(unitIndex, costumeIndex, false) : unitIndex * 10;
        return ToId(MainType.StageLoadResource, (int)subType, pictureIndex + (int)indexType);
    }

    public static void FromId(int id, out UnitPicture subType, out int unitIndex, out UnitPictureKind indexType, out int costumeIndex)
    {
        FromId<UnitPicture>(id, out subType, out var index);
        indexType = (UnitPictureKind)(index % 10);
        (unitIndex, costumeIndex) = TypeToUnitLoadResourceRelate(subType) switch
        {
            UnitLoadResourceRelate.Default => (index / 10, 0),
            UnitLoadResourceRelate.Master => ((int)T.Master.Type.Pirel, index % 1000 / 10),
            _ => (index / 1000, index % 1000 / 10),
        };
    }
}
