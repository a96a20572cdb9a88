/*
 * Checks the boxes from the price on the button to the appearance of the prizes. A listener turns
 * several kinds of events into short texts in _seen, so one comparison covers both what happened
 * and in which order. Empty sets how much of a box is used up, and Show fills the shared UI state
 * with prizes before it opens their window. The animation tests advance the time in steps of a
 * tenth of a second and look at _seen and Glowing in between.
 */
using T.Guardian;
using T.Server;
using T.Storage;
using Wandlight.Layout;
using Xunit;
using Confirm = E.ConfirmPopupType;
using Produced = E.ProduceAnimState.Type;

namespace Checks.Popups;

/// Boxes: what a draw costs, when one is empty, and how the prizes appear.
public sealed class DrawChecks : PlayWithScreens
{
    static T.Ud.Server Account => UserData.ServerValue;

    readonly List<string> _seen = [];

    /// <summary>
    /// Requests to open other windows are ignored, because opening the window under test may post
    /// the same kind of event.
    /// </summary>
    public DrawChecks() => new T.GameObjectEvents(Headless.Make(new Ear()), 0)
        .Registe((E.OpenGacha e) => _seen.Add($"{e.GachaType} {e.GachaCount}"))
        .Registe((E.ConvertGacha e) => _seen.Add($"swapped {e.ItemType}"))
        .Registe((E.ProduceAnimState e) => _seen.Add($"{e.State}"))
        .Registe((E.PopupUIRequest e) => { if (e.Type == E.WindowType.NotEnoughRubyWindow) _seen.Add("no rubies"); }).EndRegiste();

    /// <summary>
    /// Has no behaviour of its own; it gives the listener an object to be attached to.
    /// </summary>
    sealed class Ear : Behaviour;

    /// So many were drawn; tickets held, rubies; the button that is pressed, what stands on it, and what comes of it.
    [Theory]
    [InlineData(GachaType.SeasonCostume, 0, 0, 250, "Draw ×1", "250", "SeasonCostume 1")]
    [InlineData(GachaType.SeasonCostume, 0, 0, 249, "Draw ×1", "250", "no rubies")]
    [InlineData(GachaType.SeasonCostume, 99, 9, 5000, "Draw ×1", "Free", "SeasonCostume 1")]
    [InlineData(GachaType.SeasonCostume, 99, 9, 5000, "Draw ×10", "Sold out", null)]
    [InlineData(GachaType.ReturnCostume, 0, 25, 0, "Draw ×10", "Free", "ReturnCostume 10")]
    [InlineData(GachaType.ReturnCostume, 90, 9, 2200, "Draw ×10", "2,200", "ReturnCostume 10")]
    [InlineData(GachaType.EventGacha, 71, 0, 5000, "Draw ×10", "Sold out", null)]
    [InlineData(GachaType.EventGacha, 70, 0, 5000, "Draw ×10", "2,200", "EventGacha 10")]
    public void Tickets_go_first_and_nothing_is_drawn_twice(
        GachaType box, int drawn, int tickets, int rubies, string button, string price, string? then)
    {
        // After 99 draws one more is possible but not ten, whatever tickets and rubies are left.
        // Nine tickets do not lower the price of ten draws: the full 2,200 rubies are due. In the
        // event box ten draws still fit after 70, but not after 71.
        Empty(box, drawn);
        Purse.Ruby = rubies;
        if (tickets > 0) Api.Query.Storage.GetGameData()!.ChangeStoreHaveItem(StoreItemType.시즌_코스튬_가챠, tickets);
        UI.G.FocusGachaType = box;
        Open(E.WindowType.SelectGachaWindow);
        Headless.Run(10);
        // The price is read from the labels of this very button, before the press can change the
        // window.
        var pressed = Find(button);
        Assert.Contains(price, pressed.Object.GetAll<Label>().Select(static label => $"{label.Text}"));
        Press(button);
        Assert.Equal(then is null ? [] : [then], _seen);
    }

    [Fact]
    public void What_is_in_a_box_can_be_seen_before_it_costs_anything()
    {
        UI.G.FocusGachaType = GachaType.SpecialGuardian;
        Open(E.WindowType.SelectGachaWindow);
        Headless.Run(10);
        Press("Details");
        Headless.Run(20);
        Assert.True(IsOpen<ForemostUI.GachaCountWindow>());
        Assert.Contains("[ 000 / 100 ]", Words);
    }

    /// The potions never come alone.
    [Fact]
    public void What_friends_have_found_is_added_up()
    {
        // All rewards are set, also those of 0, as UI.G is shared. A reward of 0 must not show up
        // in the text, which lists the potions and the runes alone.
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
    /// Uses up the items in order until the draws are spent. With 4 draws and items of 3 and 5, the
    /// first gets 3 and the second 1. Later items are set to 0, which also clears older counts.
    /// </summary>
    static void Empty(GachaType box, int draws)
    {
        foreach (var item in Dq.Ask.Gacha.Items(box))
        {
            var drawn = Math.Min(draws, item.ItemCount);
            Dq.Ask.Gacha.SetGachaItemCount(Account, box, item.ItemType, drawn);
            draws -= drawn;
        }
    }

    /// <summary>
    /// The count is not an amount here: it holds the guardian and the level in one number, from
    /// which the window gets the name "Vesper".
    /// </summary>
    static readonly GachaInfo s_friend = new() { ItemType = Msg.가디언_레벨, ItemCount = Dq.Ask.Msg.GuardianLevelCount(GuardianType.Vesper, 1) };

    /// <summary>
    /// Puts the guardian last, after prizes - 1 potions. At least one prize is required, since
    /// Range throws for a negative count.
    /// </summary>
    void Show(int prizes)
    {
        UI.G.FocusGachaType = GachaType.SpecialGuardian;
        UI.G.GachaConvertItem = Msg.소환_물약_10_퍼센트;
        UI.G.GachaConvertCount = 20;
        UI.G.GachaInfos = [
            .. Enumerable.Range(1, prizes - 1).Select(static _ => new GachaInfo { ItemType = Msg.소환_물약_1_퍼센트, ItemCount = 1 }),
            s_friend,
        ];
        Open(E.WindowType.MultipleGachaWindow);
    }

    /// <summary>
    /// A prize counts as revealed once its frame glows.
    /// </summary>
    static int Glowing => Scenes.GetAll<Portrait>().Count(static frame => frame.Active && frame.Glows);

    /// Two seconds, one for the box, half of one for each prize and for the end.
    [Fact]
    public void Ten_prizes_come_one_by_one_and_the_player_hears_what_was_swapped()
    {
        // After 2.5 seconds the box has stirred but not opened. At 6.5 seconds about seven prizes
        // are due, with some tolerance for the frames. At 9.5 seconds all ten and the end are
        // over, so "OK" and the swap may appear.
        Show(10);
        Headless.Run(25, .1);
        Assert.Equal(["ItemBoxEffect"], _seen);
        Assert.Equal(0, Glowing);
        Headless.Run(40, .1);
        Assert.InRange(Glowing, 5, 7);
        Assert.DoesNotContain("OK", Words);
        Headless.Run(30, .1);
        Assert.Equal(["ItemBoxEffect", "ItemBoxOpen", "swapped 가디언_레벨"], _seen);
        Assert.Equal(10, Glowing);
        Press("OK");
    }

    [Fact]
    public void A_box_that_was_closed_half_way_begins_anew()
    {
        Show(10);
        // Five seconds are enough for the box to open and the first prizes to glow, but not for
        // all ten.
        Headless.Run(50, .1);
        Assert.True(Glowing > 0);
        Api.Popup.CloseAll();
        Headless.Run(10, .1);
        _seen.Clear();
        Show(10);
        // A second and a half is less than the wait before the first effect. Any event or glow at
        // this point would be left over from the first showing.
        Headless.Run(15, .1);
        Assert.Empty(_seen);
        Assert.Equal(0, Glowing);
    }

    /// In every edition.
    [Theory]
    [InlineData(KZ.App.K.Publisher.QuorvulGames), InlineData(KZ.App.K.Publisher.Sarvo)]
    public void One_prize_waits_for_a_tap_and_tells_the_truth(KZ.App.K.Publisher edition)
    {
        // The edition is shared by the whole process, so the old value is kept and put back before
        // the final comparisons.
        var usual = KZ.App.Act.Publisher;
        KZ.App.Act.Publisher = edition;
        UI.G.FocusInventory = Gd.Storage.InventoryType.None;
        UI.G.GachaItem = s_friend.ItemType;
        UI.G.GachaCount = s_friend.ItemCount;
        UI.G.GachaConvertItem = Msg.소환_물약_10_퍼센트;
        Open(E.WindowType.GetItemWindow);
        // Five seconds without a tap must cause nothing, although the window for ten prizes would
        // long have started by then.
        Headless.Run(50, .1);
        Assert.Empty(_seen);
        Headless.Tap(Scenes.GetAll<PrizeBox>().Single(static box => box.Active).Object.Element!.Middle);
        Headless.Run(15, .1);
        KZ.App.Act.Publisher = usual;
        Assert.Equal(["ItemBoxEffect", "ItemBoxOpen", "swapped 가디언_레벨"], _seen);
        Assert.Contains("Vesper", Words);
    }
}
