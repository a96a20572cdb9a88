/*
 * Builds the default pictures, frames and achievements in code, so the profile works without a
 * file. Field initializers call static helpers, which number the entries by their position. Assign
 * then swaps in each list that the loaded data fills, and keeps the default for the others.
 */
using T.Puzzle;
using T.Unit;

namespace T.Db.Puzzle;

/// The pictures, frames and achievements for a player's puzzle profile. A file can replace each of the three lists.
public sealed class Datas() : IDqData(Kind.Db_Puzzle)
{
    const int Guardians = 30;

    /// The first guardian of each race.
    static readonly int[] s_firstOfRace = [1, 5, 9, 12, 16, 21, 24, 28];

    /// <summary>
    /// Three groups of 30 and 10 special ones make 100 pictures. ThumbNailIndex starts again at 1
    /// in each group, so it identifies a picture only together with Type.
    /// </summary>
    public Thumbnail[] Thumbnails = [
        .. ForGuardians(ThumbnailType.Normal, 1000),
        .. ForGuardians(ThumbnailType.Awaken, 2000),
        .. ForGuardians(ThumbnailType.Costume, 4000),
        .. Special(),
    ];

    /// <summary>
    /// FrameIndex also starts again for each type. Only shop frames have a price; the others keep
    /// 0.
    /// </summary>
    public Frame[] Frames =
    [
        new() { Type = FrameType.Normal, FrameIndex = 1 },
        .. Enumerable.Range(1, 4).Select(i => new Frame { Type = FrameType.Shop, FrameIndex = i, Price = 1000 }),
        .. Enumerable.Range(1, 10).Select(i => new Frame { Type = FrameType.Special, FrameIndex = i }),
    ];

    /// <summary>
    /// The empty first entry makes the index of an achievement equal to the number of its type: the
    /// first reward gets type 1 and index 1.
    /// </summary>
    public Achievement[] Achievements = [
        new(),
        .. Rewards().Select((reward, i) => new Achievement
        {
            AchievementType = (AchievementType)(i + 1), Count = reward.Count, RewardType = reward.Type, RewardAmount = reward.Amount,
        }),
    ];

    /// <summary>
    /// The race is the count of first guardians up to this one. For guardian 10 these are 1, 5 and
    /// 9, so the race is number 3. This works only while the guardians of a race are numbered in
    /// one run and s_firstOfRace is complete.
    /// </summary>
    static IEnumerable<Thumbnail> ForGuardians(ThumbnailType type, int price) => Enumerable.Range(1, Guardians).Select(g => new Thumbnail
    {
        Type = type, ThumbNailIndex = g, Price = price,
        UnitType = Unit.Type.가디언, UnitIndex = g, Race = (Race)s_firstOfRace.Count(first => first <= g),
    });

    /// <summary>
    /// The numbers are cast to Unit.Type and Race. ThumbNailIndex is the position plus 1, so append
    /// new units at the end, or the later pictures get other indexes.
    /// </summary>
    static IEnumerable<Thumbnail> Special()
    {
        (int Type, int Index, int Race)[] units =
        [
            (1, 1, 1), (1, 1, 1), (13, 1, 1), (13, 2, 9), (13, 3, 1), (13, 4, 2), (5, 31, 8), (5, 32, 6), (5, 33, 2), (5, 34, 1),
        ];
        return units.Select((unit, i) => new Thumbnail
        {
            Type = ThumbnailType.Special, ThumbNailIndex = i + 1,
            UnitType = (Unit.Type)unit.Type, UnitIndex = unit.Index, Race = (Race)unit.Race,
        });
    }

    /// <summary>
    /// The order is the order of AchievementType, starting at 1: (4, frame, 8) is third and belongs
    /// to type 3. Inserting a row in the middle shifts every later reward to another type.
    /// </summary>
    static (int Count, RewardType Type, int Amount)[] Rewards()
    {
        const RewardType gold = RewardType.Gold, title = RewardType.Title, picture = RewardType.Thumbnail, frame = RewardType.Frame;
        return
        [
            (19, title, 2), (20, picture, 5), (4, frame, 8),
            (8, title, 3), (8, title, 4), (6, title, 5), (8, title, 6), (10, title, 7), (6, title, 8), (8, title, 9), (6, title, 10),
            (60, frame, 1), (20, picture, 8),
            (10, title, 11), (50, gold, 2000), (150, picture, 7), (300, gold, 5000), (600, picture, 4),
            (1, title, 12), (30, picture, 2),
            (10_000, gold, 1000), (50_000, gold, 2000), (100_000, frame, 3), (50_000, title, 13), (250_000, frame, 2), (100_000, title, 14),
            (500_000, frame, 5),
            (50, title, 15), (200, frame, 6), (500, picture, 6), (3000, title, 16), (9000, frame, 7), (24_000, picture, 9),
            (1, title, 17), (25, frame, 9), (75, picture, 10),
            (10, gold, 3000), (20, title, 18), (10, gold, 3000), (20, title, 19), (10, gold, 3000), (20, title, 20),
            (1, title, 21), (100, frame, 10), (18_000, frame, 4), (45, picture, 3),
        ];
    }

    /// <summary>
    /// This class does not derive from Row, so nothing is merged entry by entry. A list that is
    /// null or empty in rhs leaves the current one in place.
    /// </summary>
    public override void Assign(IDqData rhs, Dq.AssignPolicy policy)
    {
        base.Assign(rhs, policy);
        var other = (Datas)rhs;
        // The array itself is taken over, not a copy, so both objects share it afterwards.
        if (other.Thumbnails is { Length: > 0 }) Thumbnails = other.Thumbnails;
        if (other.Frames is { Length: > 0 }) Frames = other.Frames;
        if (other.Achievements is { Length: > 0 }) Achievements = other.Achievements;
    }
}

public sealed class Thumbnail
{
    public ThumbnailType Type;
    public int ThumbNailIndex;
    public Unit.Type UnitType;
    public int UnitIndex;
    public Race Race;
    public int Price;
}

public sealed class Frame
{
    public FrameType Type;
    public int FrameIndex, Price;
}

public sealed class Achievement
{
    public AchievementType AchievementType;
    public int Count;
    public RewardType RewardType;
    public int RewardAmount;
}
