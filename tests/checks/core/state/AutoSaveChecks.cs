/*
 * Checks when UserDataRecords writes changed data to disk and how it counts gains and expenses.
 * The constructor creates it and runs a few frames so that it listens to events. Tests post
 * changes, advance the loop by a fixed time per frame and read the saved gold. A change is saved
 * after a second of quiet, after five seconds at the latest, or at once for a new area with
 * nothing else pending.
 */
using T.Cash;
using T.Storage;
using Xunit;

namespace Checks;

public class AutoSaveChecks : SaveTest
{
    const double Step = .1;

    public AutoSaveChecks()
    {
        Headless.Make(new UserDataRecords());
        Headless.Run(3, Step);
    }

    static void LevelUp() => Change(T.Cash.Type.Master_LevelUp, Category.Master);

    /// <summary>
    /// Posts the event that reports a change and adds one gold. The saved gold therefore tells how
    /// many of the changes had been made at the time of the save.
    /// </summary>
    static void Change(T.Cash.Type type, Category category)
    {
        var e = E.UpdateCash.GetFromPool();
        e.Type = type;
        e.Category = category;
        Api.Events.AddEvent(e);
        UserData.StorageValue.Gold++;
    }

    [Fact]
    public void Changes_are_saved_one_second_after_the_last_one()
    {
        for (var i = 0; i < 5; i++)
        {
            LevelUp();
            Headless.Run(5, Step);
        }
        // The changes are half a second apart, so the quiet second never passes within these 2.5
        // seconds. The seven frames that follow extend the last pause to 1.2 seconds.
        Assert.Null(SavedGold());
        Headless.Run(7, Step);
        Assert.Equal(5, SavedGold());
    }

    [Fact]
    public void A_new_area_is_saved_at_once_if_nothing_else_has_changed()
    {
        LevelUp();
        // The first change must be saved before the area changes, or it would still be pending and
        // delay the save.
        Headless.Run(13, Step);
        Assert.Equal(1, SavedGold());
        Change(T.Cash.Type.Map_UpdateArea, Category.Map);
        Headless.Run(2, Step);
        Assert.Equal(2, SavedGold());
    }

    [Fact]
    public void A_new_area_is_not_saved_at_once_if_other_changes_are_pending()
    {
        LevelUp();
        for (var kill = 0; kill < 6; kill++)
        {
            Headless.Run(5, Step);
            Change(T.Cash.Type.Map_UpdateArea, Category.Map);
        }
        // Three seconds have passed, less than the limit of five, and each new area came within a
        // second of the one before.
        Assert.Null(SavedGold());
    }

    [Fact]
    public void Changes_in_every_frame_are_saved_within_five_seconds()
    {
        for (var frame = 0; frame < 200; frame++)
        {
            LevelUp();
            Headless.Run(1, Step);
            // One gold is added per frame of a tenth of a second, so 50 gold are five seconds. The
            // check starts after frame 50, when the first save must have happened.
            if (frame > 50) Assert.InRange(SavedGold()!.Value, UserData.StorageValue.Gold - 50, UserData.StorageValue.Gold);
        }
    }

    [Fact]
    public void Changes_are_saved_even_if_the_clock_is_set_back()
    {
        var utc = Clock.UtcNow;
        for (var frame = 0; frame < 15; frame++)
        {
            if (frame == 0) LevelUp();
            // The integer division sets the clock back by a minute every five frames, while each
            // frame still lasts a tenth of a second. The save must follow the 1.5 seconds of frame
            // time and not the clock.
            Loop.RunFrame(TimeSpan.FromSeconds(Step), utc.AddMinutes(-frame / 5));
        }
        Assert.Equal(1, SavedGold());
    }

    /// A slow computer must not lose more progress.
    [Fact]
    public void Changes_in_slow_frames_are_saved_within_five_seconds()
    {
        const double slow = .9;
        for (var frame = 0; frame < 30; frame++)
        {
            LevelUp();
            Headless.Run(1, slow);
            // Five seconds are about 5.6 frames here, so the check starts at frame 6. Without a
            // save, -1 falls below the range.
            if (frame * slow > 5) Assert.InRange(SavedGold() ?? -1, UserData.StorageValue.Gold - 5 / slow, UserData.StorageValue.Gold);
        }
    }

    [Fact]
    public void Changes_before_the_login_are_saved_after_it()
    {
        G.IsLoginSuccess = false;
        // Three seconds of frames before the login must not overwrite these statistics.
        Api.Disk.SetString(nameof(UserRecord), "old statistics");
        LevelUp();
        Headless.Run(30, Step);
        Assert.Equal("old statistics", Api.Disk.GetString(nameof(UserRecord), ""));
        Assert.Null(SavedGold());
        G.IsLoginSuccess = true;
        // No new change is posted after the login, so the save comes from the pending one.
        Headless.Run(12, Step);
        Assert.Equal(1, SavedGold());
    }

    [Fact]
    public void Gains_and_expenses_are_counted()
    {
        void PostChange(UpdateStorageKind kind, Enum reason, long amount, StoreItemType item = StoreItemType.None) =>
            Api.Events.AddEvent(E.UpdateStorageStatus.GetFromPool(kind, Convert.ToInt32(reason), amount, item));
        PostChange(UpdateStorageKind.ChangeGold, ChangeGoldKind.DestoryEnemy, 40);
        // 499 and 500 lie on both sides of the limit between the two package counters. Both add to
        // the total of 999.
        PostChange(UpdateStorageKind.ChangeRuby, ChangeRubyKind.BuyRuby, 499);
        PostChange(UpdateStorageKind.ChangeRuby, ChangeRubyKind.BuyRuby, 500);
        PostChange(UpdateStorageKind.ChangeRuby, ChangeRubyKind.UseRubyActionByStoreItem, -30, StoreItemType.누르기);
        // Responses contain both balances. Both are -1 if an owned item was used instead of rubies.
        S.Response.SetRubies(ChangeRubyKind.UseRubyAcceptRaid, -50, 0, 300);
        S.Response.SetRubies(ChangeRubyKind.None, -100, 0, 200, StoreItemType.고급_장비_상자);
        // No rubies were spent here, so the box counter must stay at 100.
        S.Response.SetRubies(ChangeRubyKind.None, -1, -1, -1, StoreItemType.고급_장비_상자);
        Api.Events.AddEvent(E.UpdateInventory.GetFromPool(
            ChangeInventoryKind.AddItem, Api.Id.ToId(Equip.전설마석, 5, false, 0), AddInventoryItemKind.GetLegendMagicStoneByCoupon));
        Headless.Run(2, Step);
        var counts = UserDataRecords.gUserRecord;
        Cases.AssertAll(
            ("gold from enemies", counts.AcquireGold_Hunt, 40),
            ("rubies bought in small packages", counts.UseCash_Ruby100, 499),
            ("rubies bought in larger packages", counts.UseCash_Ruby500, 500),
            ("all rubies bought", counts.AcquireRuby_CashByNormal, 999),
            ("rubies for pushing outside a boss battle", counts.UseRuby_PushSkillAtBoss, 30),
            ("rubies for a raid", counts.UseRuby_EnterRaid, 50),
            ("rubies for a box", counts.UseRuby_GquipBox2, 100),
            ("legendary stones from events", counts.AcquireEquip3_Event, 1),
            ("milliseconds played", counts.PlayTime >= 200, true));
    }
}
