/*
 * Pins the decimal layout of ids, in which groups of digits hold the main type, the sub type and
 * further values such as level, lock or costume. One group of tests packs values and compares the
 * numbers, another unpacks the same kind of numbers again. The last test covers the lookup tables
 * that link main types, sub types and their properties. The static tables are initialized before
 * each test, and the raid counter is reset because it influences the costume of a season's
 * champion.
 */
using Api;
using T.Guardian;
using T.Server;
using T.SkillStorage;
using T.Storage;
using T.SubId;
using Xunit;
using Category = T.Id.Category;
using MainType = T.Id.MainType;
using Picture = T.SubId.UnitLoadResource;
using PictureKind = T.IdIndexType.UnitLoadResource;

namespace Checks;

public class IdChecks
{
    /// <summary>
    /// xUnit creates a new instance for each test, so this runs before each of them. The server
    /// record is shared through T.DqData. Its raid counter must be 0 here, or the champion ids
    /// expected below could show another costume.
    /// </summary>
    public IdChecks()
    {
        Id.StatcInit();
        T.Id.StaticInit();
        ((T.Ud.Server)T.DqData.Get(T.IDqData.Kind.Ud_Server)!).RaidAccept = 0;
    }

    /// <summary>
    /// Reading 20_503_217 from the left gives main type 2, message 05, purpose 03, expiration 2 and
    /// slot 17. In 90_405_020 the digits are main type 9, picture 04, guardian 05, costume 02 and
    /// picture kind 0. In the album, costume 3 gives 030 but costume 1 gives 000, and a missing
    /// guardian adds 1. A silhouette has its own sub type and drops both unit and costume.
    /// </summary>
    [Fact]
    public void Ids_contain_their_type_and_values_as_digits()
    {
        (int Id, int Expected)[] cases =
        [
            (Id.ToId((UIButton)3, T.UI.ButtonOption.Normal), 120_300_001),
            (Id.ToId((Msg)5, (MsgPurpose)3, (MsgExprirationKind)2, 17), 20_503_217),
            (Id.ToId(T.Unit.Type.가디언, 12), 30_500_012),
            (Id.ToId(T.Map.Enemy.EnemyType.AGBoss, 12), 30_500_012),
            (Id.ToId((GuardianSkillType)7, 12, isLock: true), 50_701_012),
            (Id.ToId(SkillType.TAP, 3, isLock: false), 60_900_003),
            (Id.MainStoryResourceId(4), 80_000_004),
            (Id.StageResourceId((GuardianType)5), 90_000_500),
            (Id.StageResourceId(T.Death.Type.Nazar), 90_000_001),
            (Id.BgResourceId((GuardianType)5), 100_000_500),
            (Id.ComicStoryBgResourceId(3), 100_500_003),
            (Id.AlbumGuardianBgResourceId((GuardianType)7, 3, have: true), 100_407_030),
            (Id.AlbumGuardianBgResourceId((GuardianType)7, 3, have: false), 100_407_031),
            (Id.AlbumGuardianBgResourceId((GuardianType)7, 1, have: true), 100_407_000),
            (Id.UnitLoadResourceId(Picture.MapGuardian, (GuardianType)5, PictureKind.Normal, 2), 90_405_020),
            (Id.UnitLoadResourceId(Picture.MapMonster, 150, PictureKind.NormalHit), 90_001_501),
            (Id.UnitLoadResourceId(Picture.UIMiddleMaster, T.Master.Type.Pirel, PictureKind.Laugh, 3), 90_801_034),
            // The champion of the first season is guardian 28 in costume 2.
            (Id.StageResourceId(1), 90_102_801),
            (Id.BgResourceId(1), 100_102_801),
            (Id.UnitLoadResourceId(Picture.UILargeChampion, T.Champion.Type.Season1, PictureKind.Normal), 91_628_020),
            (Id.UnitLoadResourceId(Picture.PopupLargeChampion, T.Champion.Type.Season1, PictureKind.Normal), 92_328_020),
            (Id.ToId(UIPanelList.AlbumFrame, Grade.Gold), 150_000_003),
            (Id.ToId(GetSpriteAtMainUI.UIPanelList__IconGuardian, (GuardianType)5, 2, silhouette: false), 192_105_020),
            (Id.ToId(GetSpriteAtForemostUI.UIPanelList__IconStoryUnit, T.Story.UnitType.티지, 1, silhouette: false), 202_703_010),
            (Id.ToId(GetSpriteAtForemostUI.UIPanelList__IconStoryUnit, T.Story.UnitType.티지, 1, silhouette: true), 200_600_000),
            (Id.GetSpriteIdToUIId(192_105_020), 153_605_020),
        ];
        // Comparing two sequences instead of single values lets a failure show the position of the
        // first wrong id.
        Assert.Equal(cases.Select(c => c.Expected), cases.Select(c => c.Id));
        // 120_300_001 splits into main type 12, sub type 03 and index 00_001.
        Assert.Equal(
            (MainType.UIButton, 3, 1), (Id.IdToMainType(120_300_001), Id.IdToSubTypeIndex(120_300_001), Id.IdToIndex(120_300_001)));
    }

    /// Season 1 has a second costume for the second raid of a day, season 60 has none.
    [Theory]
    [InlineData(1, 1, 90_428_020), InlineData(1, 2, 90_428_030), InlineData(60, 2, 90_403_050)]
    public void In_a_second_raid_the_champion_wears_its_second_costume(int season, int raids, int expected)
    {
        // The record is shared by the whole process, so it is kept here and put back before the
        // assertion. A wrong picture then can't leave the replaced record to later tests.
        var before = T.DqData.Get(T.IDqData.Kind.Ud_Server)!;
        T.DqData.Set(T.IDqData.Kind.Ud_Server, new T.Ud.Server { RaidAccept = raids });
        // For season 1 the digits after 904 are guardian 28 and costume 02, which becomes 03 when
        // the counter is 2. Season 60 gives guardian 03 in costume 05 even with a counter of 2.
        var picture = Id.UnitLoadResourceId(Picture.MapChampion, (T.Champion.Type)season, PictureKind.Normal);
        T.DqData.Set(T.IDqData.Kind.Ud_Server, before);
        Assert.Equal(expected, picture);
    }

    /// <summary>
    /// After the leading 1 come a digit for lock and tens of the engraving, the type, the ones of
    /// the engraving and four digits of level. The first of these is twice the tens plus 1 if
    /// locked: engraving 23 with a lock gives 2 * 2 + 1 = 5, hence 1_5_3_3_0120. The tens are
    /// limited to 4, so engraving 55 is stored as 8 and 5 and comes back as 45.
    /// </summary>
    [Theory]
    [InlineData(3, 120, true, 23, 15_330_120, 23)]
    [InlineData(9, 9_999, true, 49, 19_999_999, 49)]
    [InlineData(2, 5, false, 55, 18_250_005, 45)]
    [InlineData(0, 0, false, 0, 10_000_000, 0)]
    public void A_magic_stone_id_contains_level_lock_and_engraving(int type, int level, bool isLock, int engrave, int id, int engraveBack)
    {
        Assert.Equal(id, Id.ToId((Equip)type, level, isLock, engrave));
        Id.FromId(id, out Equip equip, out var levelBack, out var lockBack, out var engraved);
        Assert.Equal(((Equip)type, level, isLock, engraveBack), (equip, levelBack, lockBack, engraved));
    }

    [Fact]
    public void Packed_ids_can_be_unpacked()
    {
        Id.FromId(50_701_012, out GuardianSkillType skill, out var level, out var isLock);
        Assert.Equal(((GuardianSkillType)7, 12, true), (skill, level, isLock));
        Id.FromId(20_503_217, out Msg mail, out var purpose, out var expiration, out var slot);
        Assert.Equal(((Msg)5, (MsgPurpose)3, MsgExprirationKind.Day3, 17), (mail, purpose, expiration, slot));
        // Monsters have more digits for the unit and none for a costume: 90_001_501 is picture 00,
        // unit 0150 and kind 1. The costume is therefore returned as 0.
        Id.FromId(90_001_501, out Picture picture, out var unit, out var kind, out var costume);
        Assert.Equal((Picture.MapMonster, 150, PictureKind.NormalHit, 0), (picture, unit, kind, costume));
        Id.FromId(90_405_027, out picture, out unit, out kind, out costume);
        Assert.Equal((Picture.MapGuardian, 5, PictureKind.Aggro, 2), (picture, unit, kind, costume));
        // The type of the discarded parameter selects the overload for backgrounds. The final 1,
        // which marks a guardian the player doesn't have, isn't among the results.
        Id.FromId(100_407_031, out BgLoadResource _, out GuardianType guardian, out costume);
        Assert.Equal(((GuardianType)7, 3), (guardian, costume));
    }

    [Fact]
    public void Sub_types_have_properties_and_a_main_type()
    {
        Assert.Equal(
            [MainType.StoryLoadResource, MainType.StageLoadResource, MainType.BgLoadResource, MainType.UnitLoadResource],
            Id.GetAllCategory(Category.LoadResource));
        Assert.Equal([MainType.Msg], Id.GetAllCategory(Category.Link));
        Assert.Equal(25, Id.GetAllCategory(Category.Lang).Count);
        Assert.Null(Id.GetProperty(MainType.Unit));

        // The expected properties are compared by value with new instances, so a changed type,
        // link or number in the table fails here.
        Assert.Equal(
            new(Picture.MapMonster, null, typeof(Assets.Resources.Textures.Unit.Monster__N4__N1_), 1, 271),
            Id.GetSubProperty(Picture.MapMonster));
        Assert.Equal(new(UIPanelList.IconStar, null, null, 1, 3), Id.GetSubProperty(UIPanelList.IconStar));
        Assert.Equal(typeof(GuardianSkillType), Id.GetSubProperty(LangGuardian.SkillDetail)!.LinkType);
        Assert.Equal(90, Enum.GetValues<UIPanelList>().Count(panel => Id.GetSubProperty(panel) != null));
        Assert.Null(Id.GetSubProperty(Picture.MapChampion));
        // An index without a property, a main type without sub types and an undefined main type
        // give null instead of an exception.
        Assert.Null(Id.GetSubProperty(MainType.UIPanelList, 95));
        Assert.Null(Id.GetSubProperty(MainType.Equip, 0));
        Assert.Null(Id.GetSubProperty((MainType)99, 0));

        Assert.Equal((typeof(T.SubId.Event), null), (Id.MainTypeToSubType(MainType.Event), Id.MainTypeToSubType(MainType.Equip)));
        // Grade is an enum but not a sub type, so its main type is None.
        Assert.Equal((MainType.UICountry, MainType.None), (Id.SubTypeToMainType(UICountry.Flag), Id.SubTypeToMainType(Grade.Gold)));
        Assert.Equal(new(MainType.UICountry, 0), Id.GetGetSpriteLinkInfo(MainType.GetSpriteAtForemostUI, 97));
        Assert.Equal(Id.UnitLoadResourceRelate.Guardian, Id.TypeToUnitLoadResourceRelate(Picture.UILargeMBossHigh));
        Assert.Equal(Id.UnitLoadResourceRelate.Master, Id.TypeToUnitLoadResourceRelate(Picture.UIMiddleMaster));
        Assert.Equal(Id.UnitLoadResourceRelate.Story, Id.TypeToUnitLoadResourceRelate(Picture.UILargeStory));
        Assert.Equal(Id.UnitLoadResourceRelate.Default, Id.TypeToUnitLoadResourceRelate(Picture.MapServantRaid));
    }
}
