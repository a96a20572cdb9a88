/*
 * Answers which enum, properties and linked picture belong to a packed id's main type and sub
 * type. StatcInit finds the sub type enums by reflection and then parses the names of the sprite
 * enums into link tables, which GetGetSpriteLinkInfo reads. Until it has run, the link tables are
 * empty and a lookup in them throws. The properties themselves live in T.Id and are only read
 * here.
 */
using T.SubId;
using MainType = T.Id.MainType;

namespace Api;

// Properties of the types of ids. The tables are filled once at the start.
partial class Id
{
    /// The picture that a sprite shows.
    public readonly record struct GetSpriteLinkInfo(MainType UIMainType, int UISubTypeIndex);

    static readonly Type?[] gMainTypeToSubType = new Type?[(int)MainType.End];
    static GetSpriteLinkInfo[] gGetSpriteAtMainUILink = [], gGetSpriteAtForemostUILink = [], gGetSpriteAtExtendLink = [];

    /// Must be called before T.Id.StaticInit.
    public static void StatcInit()
    {
        // This loop must run before Links, which finds its enums through this table. A sub type
        // enum is found only if it has the same name as its main type; otherwise the entry stays
        // null.
        for (var main = MainType.None; main < MainType.End; main++)
            gMainTypeToSubType[(int)main] = typeof(T.SubId.Event).Assembly.GetType($"T.SubId.{main}");
        gGetSpriteAtMainUILink = Links<GetSpriteAtMainUI>();
        gGetSpriteAtForemostUILink = Links<GetSpriteAtForemostUI>();
        gGetSpriteAtExtendLink = Links<GetSpriteAtExtend>();
    }

    /// The sprite UIPanelList__IconGuardian shows the picture IconGuardian of UIPanelList.
    static GetSpriteLinkInfo[] Links<TSprite>() where TSprite : struct, Enum => Array.ConvertAll(Enum.GetNames<TSprite>(), static name =>
    {
        // A name without "__", or with an unknown part, throws here at the start. Enum.GetNames
        // sorts by value, so a position in the result equals the sub type only while the sprite
        // enum counts up from 0 without gaps.
        var parts = name.Split("__");
        var subType = Enum.Parse(LowPerformance.SubTypeFromString(parts[0])!, parts[1]);
        return new GetSpriteLinkInfo(Enum.Parse<MainType>(parts[0]), Convert.ToInt32(subType));
    });

    public static Type? MainTypeToSubType(MainType mainType) => gMainTypeToSubType[(int)mainType];
    /// <summary>
    /// IndexOf gives -1 for an enum that isn't in the table, which Max turns into main type 0.
    /// </summary>
    public static MainType SubTypeToMainType(Enum subType) => (MainType)Math.Max(0, Array.IndexOf(gMainTypeToSubType, subType.GetType()));
    public static int SubTypeIndex(Enum subType) => Convert.ToInt32(subType);

    public static T.Id.Property? GetProperty(MainType mainType) => T.Id.Properties.PropertyList[(int)mainType];

    /// Returns null if the sub type has no properties.
    public static T.Id.SubProperty? GetSubProperty(MainType mainType, int subTypeIndex) =>
        T.Id.SubProperties.PropertyList.ElementAtOrDefault((int)mainType)?.ElementAtOrDefault(subTypeIndex);

    public static T.Id.SubProperty? GetSubProperty(Enum subType, MainType mainTypeOption = MainType.None) =>
        GetSubProperty(mainTypeOption == MainType.None ? SubTypeToMainType(subType) : mainTypeOption, SubTypeIndex(subType));

    /// <summary>
    /// Slot 0 is skipped. Main types without a property are null, never equal the category, and so
    /// drop out before Select.
    /// </summary>
    public static List<MainType> GetAllCategory(T.Id.Category category) =>
        [.. T.Id.Properties.PropertyList.Skip(1).Where(p => p?.Category == category).Select(p => p!.MainType)];

    /// Returns how the pictures of a unit are numbered. Sub types without properties are numbered like guardians.
    public static UnitLoadResourceRelate TypeToUnitLoadResourceRelate(T.SubId.UnitLoadResource subType)
    {
        // The pattern fails only if there is no property at all. A property with a number range
        // has a null LinkType and ends as Default, whose index has no costume digits: unit 12 with
        // kind 2 gives 122, but 12032 for a guardian in costume 3.
        if (GetSubProperty(MainType.UnitLoadResource, (int)subType) is not { LinkType: var link }) return UnitLoadResourceRelate.Guardian;
        return link == typeof(T.Guardian.GuardianType) ? UnitLoadResourceRelate.Guardian
            : link == typeof(T.Master.Type) ? UnitLoadResourceRelate.Master
            : link == typeof(T.Champion.Type) ? UnitLoadResourceRelate.Champion
            : link == typeof(T.Story.UnitType) ? UnitLoadResourceRelate.Story
            : UnitLoadResourceRelate.Default;
    }

    public static GetSpriteLinkInfo GetGetSpriteLinkInfo(MainType spriteMainType, int subTypeIndex)
    {
        if (spriteMainType == MainType.GetSpriteAtForemostUI) return gGetSpriteAtForemostUILink[subTypeIndex];
        if (spriteMainType == MainType.GetSpriteAtExtend) return gGetSpriteAtExtendLink[subTypeIndex];
        // This only logs; the lookup then goes on in the table of GetSpriteAtMainUI.
        if (spriteMainType != MainType.GetSpriteAtMainUI) Dev.LogError("정의 하지 않음(로그 보충 예정)");
        return gGetSpriteAtMainUILink[subTypeIndex];
    }

    /// Slow methods, only for the start.
    public static class LowPerformance
    {
        public static Type? SubTypeFromString(string text) =>
            Enum.TryParse(text, out MainType mainType) && mainType != MainType.End ? MainTypeToSubType(mainType) : null;
    }
}
