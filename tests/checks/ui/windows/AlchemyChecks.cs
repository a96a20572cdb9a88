/*
 * Plays the alchemy, exchange, stone box and bag windows without a screen. A test writes the
 * player's materials, rubies or focus values first, then opens the window, presses a button and
 * compares the outcome. Outcomes arrive by different routes: the listener registered in the
 * constructor writes posted events to _requests, while notices come from _dialogs and sent packets
 * from _fake.Kinds. xUnit builds a new instance for each data row, so _requests starts empty
 * there, but it keeps growing within one test.
 */
using ForemostUI;
using Xunit;
using Confirm = E.ConfirmPopupType;
using Make = UI.AlchemyMakeType;

namespace Checks.Popups;

/// The alchemy lab: materials, prices and limits.
public sealed class AlchemyChecks : WindowTest
{
    static T.Ud.Server Account => UserData.ServerValue;

    readonly List<string> _requests = [];

    public AlchemyChecks()
    {
        // A test that sets no rubies of its own, such as the one for the highest level, runs with
        // these 400.
        StorageRecord.Ruby = 400;
        TestEvents.Listen()
            .Registe((E.MakeAlchemyEvent e) => _requests.Add($"{e.Type}"))
            .Registe((E.RequestUpdateEquipSkill e) => _requests.Add($"{e.Kind} {e.EquipIndex}"))
            .EndRegiste();
        // An error, so that the response does not change the player's materials.
        _fake.Respond = static _ => """{ "Result": -100000 }""";
    }

    /// <summary>
    /// Writes all five materials at once, so an argument that is left out becomes 0 and nothing
    /// from an earlier round remains.
    /// </summary>
    static void SetMaterials(int runes = 0, int souls = 0, int crystals = 0, int shards = 0, int sourcesOfLife = 0)
    {
        Account.Rune = runes;
        Account.GuardianSoul = souls;
        Account.Reinforcement = crystals;
        Account.SealedCrystal = shards;
        Account.Wealth = sourcesOfLife;
    }

    /// <summary>
    /// The second row has exactly what a stone costs: 2 runes, 5 souls and 150 rubies. The others
    /// fall short by one rune, one ruby or one soul, and the 10 souls of the first row do not make
    /// up for the missing rune.
    /// </summary>
    [Theory]
    [InlineData(1, 10, 150, false), InlineData(2, 5, 150, true), InlineData(2, 5, 149, false), InlineData(2, 4, 150, false)]
    public void A_sealed_stone_costs_runes_souls_and_rubies(int runes, int souls, int rubies, bool isMade)
    {
        SetMaterials(runes, souls);
        StorageRecord.Ruby = rubies;
        UI.G.FocusMakeType = Make.NormalSealedStone;
        Open(E.WindowType.MakeAlchemyWindow);
        Press("Make");
        Assert.Equal(isMade ? ["NormalSealedStone"] : [], _requests);
    }

    /// The level of the stone, the amount owned of each material, the rubies; the number of materials needed.
    [Theory]
    [InlineData(1, 10, 100, 2), InlineData(3, 15, 200, 3), InlineData(6, 50, 300, 4), InlineData(9, 90, 400, 4)]
    public void Skill_stones_of_higher_levels_need_more_materials(int level, int owned, int rubies, int materials)
    {
        UI.G.FocusMakeType = Make.UpgradeSkillStone;
        UI.G.PartySkillId = Api.Id.ToId((T.SkillStorage.SkillType)3, level, false);
        UI.G.FocusPartyIndex = 2;
        StorageRecord.Ruby = rubies;
        // The short round has to come first, because _requests is not cleared in between: a
        // request posted in the first round would still be there in the second. At level 3 the
        // player has 14 of 15 souls, which must post nothing, then 15, which posts "Upgrade 2",
        // where 2 is the party index set above.
        for (var missing = 1; missing >= 0; missing--)
        {
            SetMaterials(souls: owned - missing, crystals: owned, shards: owned, sourcesOfLife: owned);
            // Level 2 needs a single soul, so it is only missing at 0.
            if (level == 1 && missing == 1) Account.GuardianSoul = 0;
            Open(E.WindowType.MakeAlchemyWindow);
            // Counts one "Owned" text per material. The number must be the same in both rounds, so
            // a material that is short keeps its row.
            Assert.Equal(materials, Words.Count(static words => words.StartsWith("Owned")));
            Press("Enhance");
            Assert.Equal(missing == 1 ? [] : ["Upgrade 2"], _requests);
            // The window must be gone before the next round opens another, or the texts and
            // buttons of both could be found.
            Api.Popup.CloseAll();
            Headless.Run(6);
        }
    }

    [Fact]
    public void A_skill_stone_of_the_highest_level_cannot_be_upgraded()
    {
        // With 9999 of everything, a lack of materials cannot be what keeps the request list
        // empty.
        SetMaterials(9999, 9999, 9999, 9999, 9999);
        UI.G.PartySkillId = Api.Id.ToId((T.SkillStorage.SkillType)3, 10, false);
        UI.G.FocusMakeType = Make.UpgradeSkillStone;
        Open(E.WindowType.MakeAlchemyWindow);
        Press("Enhance");
        Assert.Equal([], _requests);
        Assert.Equal([], Headless.Errors);
    }

    /// The kind, the units in the gauge, the exchanges of this week; the notice, or null if the exchange is possible.
    [Theory]
    [InlineData(E.ConvertType.Yggdrasil, 24_999, 0, Confirm.NotEnoughAwakenGage)]
    [InlineData(E.ConvertType.Yggdrasil, 25_000, 4, null)]
    [InlineData(E.ConvertType.Yggdrasil, 25_000, 5, Confirm.ConversionCountOver)]
    [InlineData(E.ConvertType.Cristal, 50_000, 5, Confirm.ExtractionCountOver)]
    [InlineData(E.ConvertType.StarPiece, 4_999, 0, Confirm.NotEnoughSummonGage)]
    [InlineData(E.ConvertType.CostumePiece, 7_500, 0, null)]
    [InlineData(E.ConvertType.CostumePiece, 7_499, 0, Confirm.NotEnoughSummonGage)]
    public void A_gauge_can_be_exchanged_up_to_the_weekly_limit(E.ConvertType kind, int gauge, int times, Confirm? dialog)
    {
        // Both gauges get the same value, so a row need not say which one its kind uses. The
        // expected notice tells them apart.
        Account.AwakenGage = Account.SummonGage = gauge;
        // The weekly counts sit in single decimal digits of larger numbers. Four exchanges are
        // stored as 40,000,000 in the one field, and five as 50 in the other.
        if (kind == E.ConvertType.Yggdrasil) Account.TinkerBellAdsCount = times * 10_000_000;
        if (kind == E.ConvertType.Cristal) Account.LimitCount = times * 10;
        Open(E.WindowType.AlchemyWindow);
        // The number of the kind serves as an index into the rows, so the order of the enum has to
        // match the order in the scene. The last button of the row starts the exchange.
        Headless.Tap(Scenes.GetAll<ConvertItem>().ElementAt((int)kind).Object.GetAll<Button>().Last().Middle);
        Headless.Run(12);
        // A null notice means success: no dialog, and the window for the amount is open. With a
        // notice, that window must stay closed.
        Assert.Equal(dialog is { } expected ? [expected] : [], _dialogs);
        Assert.Equal(dialog is null, Scenes.GetAll<ConversionGageWindow>().Any(static w => w.Active));
    }

    [Theory]
    [InlineData(99, false), InlineData(100, true)]
    public void Potions_can_be_exchanged_if_there_are_enough(int potions, bool isEnough)
    {
        Account.TranscendenceStone = potions;
        Open(E.WindowType.AlchemyWindow);
        Assert.Equal(isEnough, !Scenes.GetAll<TradeInItem>()[0].Object.GetAll<Button>()[^1].Dimmed);
    }

    /// The level of the box (the player has one of level 5), whether the mailbox is full; the notice or question.
    [Theory]
    [InlineData(5, false, Confirm.SelectEventItem), InlineData(5, true, Confirm.NotEnoughMsgBox), InlineData(4, false, null)]
    public void A_stone_can_be_chosen_if_the_player_has_the_box(int level, bool isFull, Confirm? dialog)
    {
        Api.Query.Storage.GetGameData()!.ChangeStoreHaveItem(T.Storage.StoreItemType.선택_5레벨_봉인석_상자, 1);
        // The body is empty because the condition does the work: mails are added until Add returns
        // false for a full mailbox. If isFull is false, Add is not called at all.
        while (isFull && Dq.Ask.Msg.Add(
            UserData.PostValue, T.Server.Msg.루비, T.Server.MsgPurpose.깜짝_선물, T.Server.MsgExprirationKind.Year1, 1)) { }
        UI.G.FocusInventory = Gd.Storage.InventoryType.SealedStone;
        UI.G.FocusItemLevel = level;
        Open(E.WindowType.SelectSealedStoneWindow);
        // The list has one row for each type of stone, even at level 4, where the player has no
        // box and the press brings no dialog.
        Assert.Equal(C.Storage.SealedStoneType.Length, Scenes.GetAll<SelectSealedStoneItem>().Count(static row => row.Active));
        Press("Choose");
        Assert.Equal(dialog is { } expected ? [expected] : [], _dialogs);
    }

    [Theory]
    [InlineData(45, 1, 0), InlineData(65, 2, 0), InlineData(70, 3, 0), InlineData(90, 4, 1)]
    public void The_price_of_bag_places_rises_with_the_size_of_the_bag(int size, int times, int missing)
    {
        // The price grows in whole steps: one at 45 places, two at 65, three at 70, four at 90.
        // The last row is one ruby short, so the price is shown but no packet may be sent.
        var price = times * C.Storage.InventoryIncreasePrice;
        StorageRecord.CurrentInventorySize = size;
        StorageRecord.Ruby = price - missing;
        Open(E.WindowType.InventoryUpgradeWindow);
        Assert.Contains($"{price:n0}", Words);
        Press("Buy");
        Headless.Run(10, .1);
        Assert.Equal(missing == 0, _fake.Kinds.Contains(P.Packet.ExpansionStorage));
    }
}
