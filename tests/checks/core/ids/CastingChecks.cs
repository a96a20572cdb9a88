/*
 * Checks the conversions of Casting: positions between screen, world and normalized coordinates,
 * account ids to providers, and mail items, areas and potions to game values. The tests call
 * static methods directly. Only the position test needs setup, because those conversions depend on
 * static factors that Casting.Reset derives from a camera.
 */
using System.Numerics;
using T.Server;
using T.Storage;
using Xunit;

namespace Checks;

public class CastingChecks
{
    [Fact]
    public void Positions_on_the_screen_and_in_the_battle_are_converted_both_ways()
    {
        // With both factors at zero the conversions return the default position. The later Reset
        // replaces these values.
        Casting.gMainCameraRatio = 0;
        Casting.gScToGc = 0;
        Assert.Equal((default, default), (Casting.ScFromWc(new(2, 5, 0)), Casting.GcFormSc(new(7, 7))));
        Casting.Reset(new Camera { OrthographicSize = 5 });
        var middle = new Vector2(315, 560);
        // An orthographic size of 5 is half the visible height, so the view is 10 high and 10 *
        // 630 / 1120 = 5.625 wide. Its middle is (2.8125, 5), as the origin lies in a corner.
        Assert.InRange(Vector3.Distance(new(2.8125f, 5, 0), Casting.WcFromSc(middle)), 0, .00001f);
        Assert.InRange(Vector2.Distance(middle, Casting.ScFromWc(Casting.WcFromSc(middle))), 0, .001f);
        Assert.Equal((new(.5f, .5f), middle), (Casting.NcFromSc(middle), Casting.ScFromNc(new(.5f, .5f))));
    }

    /// <summary>
    /// The prefix is case-sensitive, and an id without a known prefix counts as Google. FB_1 is one
    /// character shorter than FB_12 and gives End.
    /// </summary>
    [Theory]
    [InlineData("FB_1", CA.End)]
    [InlineData("FB_12", CA.FaceBook)]
    [InlineData("fb_12", CA.Google)]
    [InlineData("AP_12", CA.Apple)]
    [InlineData("GU_12", CA.Guest)]
    [InlineData("TW_12", CA.Twitter)]
    [InlineData("10423", CA.Google)]
    public void The_account_provider_follows_from_the_prefix_of_the_id(string id, CA account) =>
        Assert.Equal(account, Casting.GetCAFromUserId(id));

    [Theory]
    [InlineData(Msg.골드_충전, StoreItemType.골드_충전)]
    [InlineData(Msg.이그드라실열매, StoreItemType.이그드라실열매_50)]
    [InlineData(Msg.스페셜_가디언_가챠, StoreItemType.스페셜_가디언_가챠)]
    [InlineData((Msg)7, StoreItemType.None)]
    [InlineData((Msg)59, StoreItemType.None)]
    [InlineData(Msg.룬, StoreItemType.None)]
    [InlineData((Msg)(-1), StoreItemType.None)]
    public void Mail_items_map_to_shop_items(Msg mail, StoreItemType goods) => Assert.Equal(goods, Casting.MsgTypeToStoreItemType(mail));

    /// <summary>
    /// Area 10,000,000 draws a region from 1 to 9, so 1000 draws are collected and sorted before
    /// the comparison.
    /// </summary>
    [Fact]
    public void Areas_map_to_regions_and_potions_to_gauge_points() => Cases.AssertAll(
        ("region of area 8", Casting.AreaToRegion(8), 8),
        ("region of the boss", Casting.AreaToRegion(10_000_001), 10),
        ("icons of area 500", Casting.AreaToIconCount(500), 9),
        ("icons of area 0", Casting.AreaToIconCount(0), 0),
        ("areas above 8 have random regions",
            string.Join(' ', Enumerable.Range(0, 1000).Select(_ => Casting.AreaToRegion(10_000_000)).Distinct().Order()),
            "1 2 3 4 5 6 7 8 9"),
        ("awakening potion", Casting.AwakenGageStoreItemToAwakenGage(StoreItemType.각성_물약_100_퍼센트), 50_000),
        ("summoning potion", Casting.AwakenGageStoreItemToSummonGage(StoreItemType.소환_물약_10_퍼센트), 5000),
        ("awakening potion in the summoning gauge", Casting.AwakenGageStoreItemToSummonGage(StoreItemType.각성_물약_100_퍼센트), 0));
}
