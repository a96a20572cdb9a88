/*
 * Packs a main type, a sub type and an index into one id for UI sprites and skills, and unpacks
 * such ids again. The ToId overloads pick the main type from the type of their first argument, so
 * callers can't combine a sub type with the wrong main type. Sprites of units first merge unit,
 * costume and silhouette into one index with PictureIndex.
 */
using System.Runtime.CompilerServices;
using T.Option;
using T.SubId;
using T.UI;
using MainType = T.Id.MainType;

namespace Api;

partial class Id
{
    public static int ToId(UIButton subType, ButtonOption option) => ToId(MainType.UIButton, (int)subType, (int)option);
    public static int ToId(UICountry subType, Country country) => ToId(MainType.UICountry, (int)subType, (int)country);
    /// <summary>
    /// Shares its main type with the Country overload, so a country and a language with the same
    /// number get the same id if the sub type is also the same.
    /// </summary>
    public static int ToId(UICountry subType, SupportLanguge language) => ToId(MainType.UICountry, (int)subType, (int)language);
    public static int ToId(UIPanel subType) => ToId(MainType.UIPanel, (int)subType, 0);
    public static int ToId(UIPanelList subType, int index) => ToId(MainType.UIPanelList, (int)subType, index);
    /// <summary>
    /// BitCast needs an enum as large as an int. One based on byte or long throws
    /// NotSupportedException.
    /// </summary>
    public static int ToId<TIndex>(UIPanelList subType, TIndex index) where TIndex : struct, Enum =>
        ToId(subType, Unsafe.BitCast<TIndex, int>(index));
    public static int ToId(UIState subType, StateOption option) => ToId(MainType.UIState, (int)subType, (int)option);
    public static int ToId(UIStateButton subType, StateButtonOption option) => ToId(MainType.UIStateButton, (int)subType, (int)option);
    public static int ToId(Skill subType, int index) => ToId(MainType.Skill, (int)subType, index);
    /// <summary>
    /// The explicit type argument selects the generic FromId. Without it the call would prefer this
    /// overload, which fits as well and is not generic, and would recurse without end. The
    /// overloads below do the same.
    /// </summary>
    public static void FromId(int id, out Skill subType, out int index) => FromId<Skill>(id, out subType, out index);
    public static void FromId(int id, out GetSpriteAtMainUI subType, out int index) =>
        FromId<GetSpriteAtMainUI>(id, out subType, out index);
    public static void FromId(int id, out GetSpriteAtForemostUI subType, out int index) =>
        FromId<GetSpriteAtForemostUI>(id, out subType, out index);
    public static void FromId(int id, out GetSpriteAtExtend subType, out int index) =>
        FromId<GetSpriteAtExtend>(id, out subType, out index);
    /// <summary>
    /// The index that FromId returns for such an id is the merged one, not the number of the
    /// guardian.
    /// </summary>
    public static int ToId(GetSpriteAtForemostUI subType, T.Guardian.GuardianType type, int costume, bool silhouette) =>
        ToId(subType, PictureIndex((int)type, costume, silhouette));
    public static int ToId(GetSpriteAtForemostUI subType, T.Master.Type type, int costume, bool silhouette) =>
        ToId(subType, PictureIndex((int)type, costume, silhouette));

    /// <summary>
    /// Champions and deaths have neither costume nor silhouette here, so they use costume 0 and
    /// false, which keeps their index in the same form as that of other units.
    /// </summary>
    public static int ToId(GetSpriteAtMainUI subType, T.Champion.Type type) => ToId(subType, PictureIndex((int)type, 0, false));
    public static int ToId(GetSpriteAtForemostUI subType, T.Champion.Type type) => ToId(subType, PictureIndex((int)type, 0, false));
    public static int ToId(GetSpriteAtForemostUI subType, T.Death.Type type) => ToId(subType, PictureIndex((int)type, 0, false));
    /// <summary>
    /// A language is used as the index directly, without PictureIndex.
    /// </summary>
    public static int ToId(GetSpriteAtForemostUI subType, SupportLanguge language) => ToId(subType, (int)language);
}
