/*
 * Holds the main and side stories as films with characters and lines, and the story characters
 * that act as units. The films are data to be loaded, while StoryUnitInfo is built in code and
 * left alone by Assign. It has five entries, and the one with type k has reward index 2k, so type
 * 3 has 6.
 */
using T.Guardian;
using T.Story;
using T.Unit;
using Element = T.Unit.Element;

namespace T.Db.Story;

public sealed class Story() : Row(Kind.Db_Story)
{
    public MainPart MainStory;
    public SubPart SubStory;

    /// The characters of stories that have a unit id.
    [BuiltIn]
    public StoryUnitInfo[] StoryUnitInfo =
        [.. Enumerable.Range(0, 5).Select(k => new StoryUnitInfo { Type = (UnitType)k, RewardIndex = 2 * k })];
}

public sealed class MainPart() : Row(Kind.DbPiece_Story)
{
    /// <summary>
    /// If both sides have films, Assign merges them by position: it skips entry 0 and ignores films
    /// beyond the shorter array. If this side is still null, it takes the whole array.
    /// </summary>
    public MainFilm[] Films;
}

public sealed class SubPart() : Row(Kind.DbPiece_Story)
{
    public SubFilm[] Films;
}

/// An episode with its characters and lines.
public abstract class Film() : Row(Kind.DbPiece_Story)
{
    public GuardianType BgType;
    public int BgIndex;
    public T.Story.Type Type;
    public int TitleId;
    public Character[] Characters;
    public Script[] Scripts;
    public int LimitStage;
}

public sealed class MainFilm : Film
{
    /// <summary>
    /// Sets the inherited field, so code that holds only a Film can still tell a main story from a
    /// side story.
    /// </summary>
    public MainFilm() => Type = T.Story.Type.Main;
}

public sealed class SubFilm : Film
{
    public SubFilm() => Type = T.Story.Type.Sub;
}

public sealed class Character() : Row(Kind.DbPiece_Story)
{
    public Unit.Type UnitType;
    public int UnitIndex;

    /// <summary>
    /// Two separate objects are equal if they name the same unit.
    /// </summary>
    public override bool Equals(object? other) =>
        other is Character character && (UnitType, UnitIndex) == (character.UnitType, character.UnitIndex);
    public override int GetHashCode() => base.GetHashCode();
}

public sealed class Script() : Row(Kind.DbPiece_Story)
{
    public int TextIndex, CharacterIndex;
    public AlignType Align;
    public RotateType Rotate;
    public FaceType Face;

    /// <summary>
    /// Compares all five fields, so a line that differs only in face or alignment is a different
    /// one.
    /// </summary>
    public override bool Equals(object? other) =>
        other is Script script
        && (TextIndex, CharacterIndex) == (script.TextIndex, script.CharacterIndex)
        && (Align, Rotate, Face) == (script.Align, script.Rotate, script.Face);
    public override int GetHashCode() => base.GetHashCode();
}

public sealed class StoryUnitInfo : IUnit
{
    int _unit_id = -1;

    public UnitType Type;

    /// The number of the story reward that unlocks the character (Ask.Master.IsRewardStory).
    public int RewardIndex;

    /// <summary>
    /// Type 2 gives 31_300_002. The id is kept after the first call, so Type must be set before it.
    /// </summary>
    int IUnit.UnitId() => _unit_id == -1 ? _unit_id = 31_300_000 + (int)Type : _unit_id;
    Unit.Type IUnit.UnitType() => Unit.Type.스토리;
    /// <summary>
    /// Only the characters named here have a race; a new one gets None until it is added.
    /// </summary>
    Race IUnit.UnitRace() => Type switch
    {
        UnitType.세나그엘 or UnitType.티지 => Race.천사,
        UnitType.나자르 => Race.사신,
        UnitType.리하르트 => Race.악마,
        _ => Race.None,
    };
    int IUnit.UnitIndex() => (int)Type;
    /// <summary>
    /// From here on the answers are fixed, because a story character has no state of its own for
    /// them: it wears costume 0, owns none, and has no element or subtype.
    /// </summary>
    int IUnit.BeginCostume() => 0;
    int IUnit.EndCostume() => 1;
    bool IUnit.HasCostume(int costumeIndex) => false;
    int IUnit.EquipCostume() => 0;
    bool IUnit.HasUnitElement(Element element) => false;
    bool IUnit.IsSubType(SuperType type) => false;
}
