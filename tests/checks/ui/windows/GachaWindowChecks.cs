/*
 * Follows a draw from its price to the reported prizes, in the window for choosing a box and in
 * those that reveal one or ten prizes. The constructor's listener writes draws, conversions,
 * animation states and missing rubies to _seen as text, in the order of arrival. SetDrawnPrizes
 * and ShowPrizes prepare the shared state that the windows read when they open. The animation
 * tests then run the time forward in small steps and check how far the events and the glowing
 * frames have come.
 */
using T.Guardian;
using T.Server;
using T.Storage;
using Wandlight.Layout;
using Xunit;

namespace Checks.Popups;

/// The boxes: prices, limits, and how the prizes appear.
public sealed class GachaWindowChecks : WindowTest
{
    static T.Ud.Server Account => UserData.ServerValue;

    readonly List<string> _seen = [];

    /// <summary>
    /// Different events share one list, so a test can also prove their order, for example that a
    /// conversion is reported after the box has opened.
    /// </summary>
    public GachaWindowChecks() => TestEvents.Listen()
        .Registe((E.OpenGacha e) => _seen.Add($"{e.GachaType} {e.GachaCount}"))
        .Registe((E.ConvertGacha e) => _seen.Add($"converted {e.ItemType}"))
        .Registe((E.ProduceAnimState e) => _seen.Add($"{e.State}"))
        .Registe((E.PopupUIRequest e) => { if (e.Type == E.WindowType.NotEnoughRubyWindow) _seen.Add("no rubies"); }).EndRegiste();

    /// Prizes already drawn, tickets, rubies; the button, its price, and the event that it posts.
    [Theory]
    [InlineData(GachaType.SeasonCostume, 0, 0, 250, "Draw ×1", "250", "SeasonCostume 1")]
    [InlineData(GachaType.SeasonCostume, 0, 0, 249, "Draw ×1", "250", "no rubies")]
    [InlineData(GachaType.SeasonCostume, 99, 9, 5000, "Draw ×1", "Free", "SeasonCostume 1")]
    [InlineData(GachaType.SeasonCostume, 99, 9, 5000, "Draw ×10", "Sold out", null)]
    [InlineData(GachaType.ReturnCostume, 0, 25, 0, "Draw ×10", "Free", "ReturnCostume 10")]
    [InlineData(GachaType.ReturnCostume, 90, 9, 2200, "Draw ×10", "2,200", "ReturnCostume 10")]
    [InlineData(GachaType.EventGacha, 71, 0, 5000, "Draw ×10", "Sold out", null)]
    [InlineData(GachaType.EventGacha, 70, 0, 5000, "Draw ×10", "2,200", "EventGacha 10")]
    public void Draws_use_tickets_before_rubies_until_the_box_is_empty(
        GachaType box, int drawn, int tickets, int rubies, string button, string price, string? posted)
    {
        // The drawn prizes must be set before the window opens, as they decide between a price and
        // "Sold out". With 90 drawn, ten are still left; 9 tickets are too few for them, so the
        // button asks for 2,200 rubies. With 25 tickets the same button says "Free" and works
        // without any rubies.
        SetDrawnPrizes(box, drawn);
        StorageRecord.Ruby = rubies;
        // The same kind of ticket is handed out for every box in the rows.
        if (tickets > 0) Api.Query.Storage.GetGameData()!.ChangeStoreHaveItem(StoreItemType.시즌_코스튬_가챠, tickets);
        UI.G.FocusGachaType = box;
        Open(E.WindowType.SelectGachaWindow);
        Headless.Run(10);
        var pressed = Find(button);
        Assert.Contains(price, pressed.Object.GetAll<Label>().Select(static label => $"{label.Text}"));
        Press(button);
        // A sold out button may be pressed, but must post nothing.
        Assert.Equal(posted is null ? [] : [posted], _seen);
    }

    [Fact]
    public void The_content_of_a_box_can_be_seen_before_a_draw()
    {
        UI.G.FocusGachaType = GachaType.SpecialGuardian;
        Open(E.WindowType.SelectGachaWindow);
        Headless.Run(10);
        Press("Details");
        Headless.Run(20);
        Assert.True(IsOpen<ForemostUI.GachaCountWindow>());
        // Nothing has been drawn yet, and the counter fills up to three digits with zeros.
        Assert.Contains("[ 000 / 100 ]", Words);
    }

    /// Summon potions always come with another reward.
    [Fact]
    public void All_rewards_of_an_exploration_are_listed()
    {
        // Only the potions and the runes are above 0, so the text must join just these two, with a
        // plus sign at the end of the first line.
        UI.G.MiniGameType = MiniGame.Exploration;
        UI.G.RewardSummonPotion = 2;
        UI.G.RewardMPCristal = 0;
        UI.G.RewardRareBox = 0;
        UI.G.RewardRune = 5;
        UI.G.RewardRuby = 0;
        UI.G.RunningDay = 0;
        Open(E.WindowType.MiniGameResultWindow);
        Assert.Contains(Words, static words => words.StartsWith("[ Summon Potion 1% ×2 ] +\n[ Rune ×5 ]\n"));
    }

    /// <summary>
    /// Spreads the draws over the items from the first one on, no more than each item holds. For 10
    /// draws and items of 1, 4 and 20, the counts become 1, 4 and 5. Draws beyond the content of
    /// the box are dropped without an error.
    /// </summary>
    static void SetDrawnPrizes(GachaType box, int draws)
    {
        foreach (var item in Dq.Ask.Gacha.GetItems(box))
        {
            var drawn = Math.Min(draws, item.ItemCount);
            Dq.Ask.Gacha.SetGachaItemCount(Account, box, item.ItemType, drawn);
            draws -= drawn;
        }
    }

    /// <summary>
    /// PackGuardianLevel puts the guardian and the level into the one number that a prize can carry
    /// as its count. Both the list and the single window are given this prize.
    /// </summary>
    static readonly GachaInfo s_guardian = new()
    {
        ItemType = Msg.가디언_레벨, ItemCount = Dq.Ask.Msg.PackGuardianLevel(GuardianType.Vesper, 1),
    };

    /// <summary>
    /// Builds a list of exactly the given length, with the guardian at the end. The number must be
    /// 1 or more, because Range does not accept a negative count. The conversion values are set as
    /// well, since the windows report the conversion after the prizes.
    /// </summary>
    void ShowPrizes(int prizes)
    {
        UI.G.FocusGachaType = GachaType.SpecialGuardian;
        UI.G.GachaConvertItem = Msg.소환_물약_10_퍼센트;
        UI.G.GachaConvertCount = 20;
        UI.G.GachaInfos = [
            .. Enumerable.Range(1, prizes - 1).Select(static _ => new GachaInfo { ItemType = Msg.소환_물약_1_퍼센트, ItemCount = 1 }),
            s_guardian,
        ];
        Open(E.WindowType.MultipleGachaWindow);
    }

    /// <summary>
    /// Inactive frames are left out, so prizes that are not shown do not count even if their frame
    /// is set to glow.
    /// </summary>
    static int GlowingPrizes => Scenes.GetAll<Portrait>().Count(static frame => frame.Active && frame.Glows);

    /// The box waits for two seconds, and opens within one. Each prize takes half a second.
    [Fact]
    public void Ten_prizes_appear_one_by_one_before_a_converted_prize_is_reported()
    {
        ShowPrizes(10);
        // These steps add up to 2.5 seconds, between the first effect at 2 and the opening at 3.
        Headless.Run(25, .1);
        Assert.Equal(["ItemBoxEffect"], _seen);
        Assert.Equal(0, GlowingPrizes);
        Headless.Run(40, .1);
        // At 6.5 seconds, 3.5 have passed since the opening, which makes up to seven prizes at
        // half a second each. The range allows for small delays.
        Assert.InRange(GlowingPrizes, 5, 7);
        Assert.DoesNotContain("OK", Words);
        // The last prize is due at about 8 seconds, so 9.5 leaves time for the conversion and the
        // button.
        Headless.Run(30, .1);
        Assert.Equal(["ItemBoxEffect", "ItemBoxOpen", "converted 가디언_레벨"], _seen);
        Assert.Equal(10, GlowingPrizes);
        Press("OK");
    }

    [Fact]
    public void The_animation_of_ten_prizes_starts_again_after_the_window_was_closed()
    {
        ShowPrizes(10);
        Headless.Run(50, .1);
        Assert.True(GlowingPrizes > 0);
        Api.Popup.CloseAll();
        Headless.Run(10, .1);
        // The first showing has already recorded its effects. Without this, the check for an empty
        // list below would fail even if the animation starts correctly.
        _seen.Clear();
        ShowPrizes(10);
        // 1.5 seconds end before the first effect is due. An animation that went on from its old
        // position would already have posted or lit something.
        Headless.Run(15, .1);
        Assert.Empty(_seen);
        Assert.Equal(0, GlowingPrizes);
    }

    [Theory]
    [InlineData(KZ.App.K.Publisher.QuorvulGames), InlineData(KZ.App.K.Publisher.Sarvo)]
    public void A_single_prize_appears_after_a_tap_before_its_conversion_is_reported(KZ.App.K.Publisher edition)
    {
        // The edition is a static setting that other tests would see too, so it is restored before
        // the last comparisons.
        var previousEdition = KZ.App.Act.Publisher;
        KZ.App.Act.Publisher = edition;
        UI.G.FocusInventory = Gd.Storage.InventoryType.None;
        UI.G.GachaItem = s_guardian.ItemType;
        UI.G.GachaCount = s_guardian.ItemCount;
        UI.G.GachaConvertItem = Msg.소환_물약_10_퍼센트;
        Open(E.WindowType.GetItemWindow);
        Headless.Run(50, .1);
        // Five seconds have passed, and the box must still be waiting. The events may come only
        // after the tap, all within the next 1.5 seconds.
        Assert.Empty(_seen);
        Headless.Tap(Scenes.GetAll<PrizeBox>().Single(static box => box.Active).Object.Element!.Middle);
        Headless.Run(15, .1);
        KZ.App.Act.Publisher = previousEdition;
        Assert.Equal(["ItemBoxEffect", "ItemBoxOpen", "converted 가디언_레벨"], _seen);
        Assert.Contains("Vesper", Words);
    }
}
