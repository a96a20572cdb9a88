/*
 * Builds the numeric ids under which pictures of stages, backgrounds and units are found. The unit
 * overloads turn their enum into a plain number and all end in the overload that takes the costume
 * before the index type. The number does not tell a guardian from a master or a story unit, so
 * equal numbers with the same sub type give the same id; the caller must pick the sub type that
 * fits the unit.
 */
using T.Guardian;
using T.SubId;
using MainType = T.Id.MainType;
using UnitPicture = T.SubId.UnitLoadResource;
using UnitPictureKind = T.IdIndexType.UnitLoadResource;

namespace Api;

partial class Id
{
    public static int StageResourceId(T.Death.Type type) => ToId(MainType.StageLoadResource, (int)StageLoadResource.Normal, (int)type);
    public static int BgResourceId(T.Death.Type type) => ToId(MainType.BgLoadResource, (int)BgLoadResource.Normal, (int)type);

    /// <summary>
    /// The last two arguments change places in the call. In the old order the call would pick this
    /// same overload again and never end.
    /// </summary>
    public static int UnitLoadResourceId(UnitPicture subType, int unitIndex, UnitPictureKind indexType, int costumeIndex = 0) =>
        UnitLoadResourceId(subType, unitIndex, costumeIndex, indexType);
    public static int UnitLoadResourceId(UnitPicture subType, GuardianType type, UnitPictureKind indexType, int costumeIndex) =>
        UnitLoadResourceId(subType, (int)type, costumeIndex, indexType);
    public static int UnitLoadResourceId(UnitPicture subType, T.Master.Type type, UnitPictureKind indexType, int costumeIndex = 0) =>
        UnitLoadResourceId(subType, (int)type, costumeIndex, indexType);
    public static int UnitLoadResourceId(UnitPicture subType, T.Story.UnitType type, UnitPictureKind indexType, int costumeIndex) =>
        UnitLoadResourceId(subType, (int)type, costumeIndex, indexType);
    /// <summary>
    /// These units have no choice of costume, so the costume index is fixed at 0.
    /// </summary>
    public static int UnitLoadResourceId(UnitPicture subType, T.Death.Type type, UnitPictureKind indexType) =>
        UnitLoadResourceId(subType, (int)type, 0, indexType);
}
