/*
 * Pins the costume table, the shop offers and the rules for nicknames to known values, so that a
 * moved or changed entry fails a test. The costume test reads the table through All, First and
 * Row. The shop test picks offers by their places and gets most of the expected item numbers from
 * Id, which calls the game's own Ask.Msg.CostumeID.
 */
using T.Guardian;
using T.Server;
using Xunit;
using Ask = Dq.Ask;

namespace Checks;

public class StoreChecks
{
    static T.Db.Guardian.SpecialCostume[] All => new T.Db.Guardian.Guardians().SpecialCostume;

    /// The costumes of the first version. Saves and mail refer to them by their places, so new ones must be added behind them.
    static T.Db.Guardian.SpecialCostume[] First => All[..183];

    /// <summary>
    /// Turns a row into plain numbers, so that a whole row can be compared at once. Row 4, for
    /// example, begins with 5, 28, 3, 1: costume 3 of guardian 28 (unit type 5), from season 1.
    /// </summary>
    static (int, int, int, int, int, int, int, int, int) Row(int row)
    {
        var c = All[row];
        return ((int)c.UnitType, c.UnitIndex, c.CostumeIndex, c.Season, (int)c.SpecialCostumeType,
            (int)c.MsgType, c.BgIndex, c.MatchedSeason, (int)c.MatchedType);
    }

    /// <summary>
    /// Row 0 is left out where seasons and kinds are counted. The six counts are for the kinds 0 to
    /// 5 and add up to 182, which is First without row 0. Costumes added at the end change All but
    /// not First, so these counts stay valid, while the two checks for duplicates cover new rows as
    /// well.
    /// </summary>
    [Fact]
    public void The_costume_table_keeps_its_order()
    {
        Cases.AssertAll(
            ("wearers", All.DistinctBy(c => (c.UnitType, c.UnitIndex, c.CostumeIndex)).Count(), All.Length),
            ("seasons", All.Skip(1).DistinctBy(c => (c.Season, c.SpecialCostumeType)).Count(), All.Length - 1),
            ("by kind", string.Join(' ', First.Skip(1).GroupBy(c => c.SpecialCostumeType).OrderBy(g => g.Key).Select(g => g.Count())),
                "60 7 60 24 2 29"),
            ("mail", First.Count(c => c.MsgType == Msg.가디언_코스튬), 151),
            ("backgrounds", First.Count(c => c.BgIndex > 1), 33),
            ("matched", First.Count(c => c.MatchedSeason >= 0), 36),
            ("1", Row(1), (1, 1, 1, 0, 3, 24, 1, -1, 2)),
            ("4", Row(4), (5, 28, 3, 1, 1, 53, 1, -1, 2)),
            ("11", Row(11), (5, 21, 2, 4, 3, 53, 1, 4, 2)),
            ("28", Row(28), (5, 25, 2, 9, 2, 59, 1, -1, 2)),
            ("117", Row(117), (5, 32, 3, 40, 5, 53, 1, 34, 5)),
            ("119", Row(119), (5, 11, 5, 41, 4, 53, 1, 41, 2)),
            ("122", Row(122), (1, 1, 6, 42, 3, 53, 1, 41, 0)),
            ("140", Row(140), (5, 25, 6, 46, 0, 53, 2, 39, 5)),
            ("182", Row(182), (5, 3, 5, 60, 0, 53, 3, -1, 2)));
    }

    /// <summary>
    /// Guardian 0 means the hero here. The hero's unit index is 1, as in row 1 of the table, so
    /// Math.Max turns the 0 into 1.
    /// </summary>
    static int Id(int guardian, int costume, int season, SpecialCostumeType type) =>
        Ask.Msg.CostumeID(guardian == 0 ? T.Unit.Type.마스터 : T.Unit.Type.가디언, Math.Max(1, guardian), costume, season, type);

    [Fact]
    public void The_raid_shops_offer_the_costumes_of_the_seasons()
    {
        // The newest offers come first: place 0 is season 60, place 52 is season 8, and places 53
        // and 54 are the two costumes of season 7. A season added in front moves the others, so
        // the places and lengths below must then be adapted.
        var raid = C.Raid.CurrentStoreList;
        var servants = C.Raid.ServantStoreList;
        var reprint = C.ReprintDungeon.CostumeStoreList;
        // The list of costumes for coins shows index/costume/season, cut from the item number by
        // the divisions: the last digit is dropped, then each part has two digits. The event's
        // costume 30_102_255 would give 25/2/1. The last entry, 1/1/0, is the hero's first costume
        // at place 17, whose two prices are checked next.
        Cases.AssertAll(
            ("offers of the raid", (raid.Length, C.Raid.BeforeStoreList.Length), (70, 69)),
            ("offers of the other shops", (servants.Length, C.MiniGame.StoreList.Length, reprint.Length), (23, 24, 30)),
            ("costumes of special guardians", C.Store.SpecialCostumeList.Length, 28),
            ("newest costume", raid[0].Count, Id(3, 5, 60, SpecialCostumeType.RaidGrade1)),
            ("season 8", raid[52].Count, Id(19, 2, 8, SpecialCostumeType.RaidGrade1)),
            ("season 7, better costume", (raid[53].Count, raid[53].Price), (Id(10, 3, 7, SpecialCostumeType.RaidGrade2), 2000)),
            ("season 7, simpler costume", (raid[54].Count, raid[54].Price), (Id(10, 2, 7, SpecialCostumeType.RaidGrade1), 1000)),
            ("first season", raid[66].Count, Id(28, 2, 1, SpecialCostumeType.RaidGrade1)),
            ("boxes", (raid[68].MsgType, raid[68].Price), (Msg.전설_장비_상자, 2000)),
            ("costumes for coins",
                string.Join(' ', servants.Take(18).Select(o => $"{o.Count / 10 % 100}/{o.Count / 1000 % 100}/{o.Count / 100_000 % 100}")),
                "17/4/33 20/4/32 13/4/29 29/4/37 12/3/34 1/3/24 15/4/31 29/3/28 6/3/26 1/2/17 27/4/22 "
                    + "18/2/16 12/2/13 28/4/10 14/2/5 3/2/7 21/2/4 1/1/0"),
            ("prices of the hero's first costume", (servants[17].Price, C.MiniGame.StoreList[17].Price), (1000, 3000)),
            ("past seasons", (reprint[0].Count, reprint[0].Price, reprint[29].Count, reprint[29].Price),
                (Id(24, 3, 30, SpecialCostumeType.RaidGrade1), 4000, Id(28, 3, 1, SpecialCostumeType.RaidGrade2), 5000)),
            ("newest and oldest costume of a special guardian", (C.Store.SpecialCostumeList[0].Count, C.Store.SpecialCostumeList[27].Count),
                (Id(40, 3, 58, SpecialCostumeType.SpecialGuardianCostume), Id(31, 2, 30, SpecialCostumeType.SpecialGuardianCostume))),
            ("costume of the event", C.Events.EventShop.EventShopCostumeID, 30_102_255));
    }

    /// <summary>
    /// The pairs around each limit show the rule: 12 Latin letters pass and 13 do not, but for
    /// Hangul the limit is already 8. One letter is enough, and an empty name is too short. GMike
    /// is refused while Gmike passes, so upper and lower case matter. Spaces, quotation marks and
    /// parentheses are invalid at any place tried here.
    /// </summary>
    [Theory]
    [InlineData("(default)", Err.InvalidNickName)]
    [InlineData("GMike", Err.InvalidNickName)]
    [InlineData("Gmike", Err.Success)]
    [InlineData("a b", Err.InvalidNickName)]
    [InlineData("a\"b", Err.InvalidNickName)]
    [InlineData("", Err.TooShortNickName)]
    [InlineData("a", Err.Success)]
    [InlineData("abcdefghijkl", Err.Success)]
    [InlineData("abcdefghijklm", Err.TooLongNickName)]
    [InlineData("가나다라마바사아", Err.Success)]
    [InlineData("가나다라마바사아자", Err.TooLongNickName)]
    public void Nicknames_with_invalid_letters_or_length_are_refused(string name, Err expected) =>
        Assert.Equal(expected, Ask.Common.CheckNickName(name));
}
