/*
 * Packs sprite and interface ids with the general ToId and unpacks them into typed sub types and
 * options. Character sprites first fold character, costume and silhouette into one index through
 * PictureIndex, which the ids of unit pictures share. GetSpriteIdToUIId turns a sprite's id into
 * its picture's id: the link tables supply a new main type and sub type. StatcInit must have
 * filled those tables before.
 */
using T.Option;
using T.SubId;
using T.UI;
using MainType = T.Id.MainType;

namespace Api;

// Ids of sprites. A sprite has one id for its place on a screen, and another for its picture.
partial class Id
{
    public static int ToId(UIRuntimeLangList subType, int index) => ToId(MainType.UIRuntimeLangList, (int)subType, index);

    /// <summary>
    /// The index is cast to the option here because the generic FromId returns it only as an int.
    /// The main type in the id isn't checked, so the caller must know what kind of id it holds.
    /// </summary>
    public static void FromId(int id, out UIButton subType, out ButtonOption option) =>
        (subType, option) = ((UIButton)IdToSubTypeIndex(id), (ButtonOption)IdToIndex(id));
    public static void FromId(int id, out UICountry subType, out int index) => FromId<UICountry>(id, out subType, out index);
    public static void FromId(int id, out UIPanel subType) => subType = (UIPanel)IdToSubTypeIndex(id);
    public static void FromId(int id, out UIPanelList subType, out int index) => FromId<UIPanelList>(id, out subType, out index);
    public static void FromId(int id, out UIState subType, out StateOption option) =>
        (subType, option) = ((UIState)IdToSubTypeIndex(id), (StateOption)IdToIndex(id));
    public static void FromId(int id, out UIStateButton subType, out StateButtonOption option) =>
        (subType, option) = ((UIStateButton)IdToSubTypeIndex(id), (StateButtonOption)IdToIndex(id));
    public static void FromId(int id, out UIRuntimeLangList subType, out int index) =>
        FromId<UIRuntimeLangList>(id, out subType, out index);

    public static int ToId(GetSpriteAtMainUI subType, int index) => ToId(MainType.GetSpriteAtMainUI, (int)subType, index);
    public static int ToId(GetSpriteAtForemostUI subType, int index) => ToId(MainType.GetSpriteAtForemostUI, (int)subType, index);
    public static int ToId(GetSpriteAtExtend subType, int index) => ToId(MainType.GetSpriteAtExtend, (int)subType, index);

    // Sprites of characters. The index contains the character, the costume, and 1 for a silhouette.

    static int PictureIndex(int unitIndex, int costume, bool silhouette) => unitIndex * 1000 + costume * 10 + (silhouette ? 1 : 0);

    /// <summary>
    /// Guardian 12 in costume 3 as a silhouette gets the index 12031. The index must stay below
    /// 100,000, or it would run into the digits of the sub type.
    /// </summary>
    public static int ToId(GetSpriteAtMainUI subType, T.Guardian.GuardianType type, int costume, bool silhouette) =>
        ToId(subType, PictureIndex((int)type, costume, silhouette));
    public static int ToId(GetSpriteAtMainUI subType, T.Master.Type type, int costume, bool silhouette) =>
        ToId(subType, PictureIndex((int)type, costume, silhouette));

    /// All characters of stories have the same silhouette.
    public static int ToId(GetSpriteAtForemostUI subType, T.Story.UnitType type, int costume, bool silhouette) =>
        silhouette ? ToId(GetSpriteAtForemostUI.UIPanel__IconUnknown, 0) : ToId(subType, PictureIndex((int)type, costume, false));

    /// <summary>
    /// The enum value is the whole index here, without digits for costume and silhouette.
    /// </summary>
    public static int ToId(GetSpriteAtForemostUI subType, T.Guardian.GuardianSkillType type) => ToId(subType, (int)type);
    public static int ToId(GetSpriteAtForemostUI subType, Country country) => ToId(subType, (int)country);

    /// Returns the id of the picture that a sprite shows.
    public static int GetSpriteIdToUIId(int spriteId)
    {
        var link = GetGetSpriteLinkInfo(IdToMainType(spriteId), IdToSubTypeIndex(spriteId));
        // The index is carried over as it is, so 12031 still means the same character, costume and
        // silhouette in the picture's id.
        return ToId(link.UIMainType, link.UISubTypeIndex, IdToIndex(spriteId));
    }
}
