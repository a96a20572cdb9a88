/*
 * Checks the upgrade windows against a fake server: what they show, how far their sliders go and
 * what their buttons request. The constructor opens the sample guardian, focuses it and relic 4,
 * and records each guardian upgrade request in _requests. Tests then set resources and levels
 * directly in the client records and choose the kind of upgrade through UI.G before they open the
 * window. Many cases come in pairs just at and just below a limit, so a changed price or maximum
 * shows up here.
 */
using ForemostUI;
using T.Guardian;
using Wandlight.Layout;
using Xunit;
using Confirm = E.ConfirmPopupType;
using Request = E.RequestGuardianUpgrade;

namespace Checks.Popups;

/// The windows for upgrades: what they offer, and what their buttons request.
public sealed class UpgradeWindowChecks : WindowTest
{
    const GuardianType SampleGuardian = (GuardianType)5;
    /// <summary>
    /// Must match the Level4 property that the tests set, because the relic windows work on the
    /// relic in focus.
    /// </summary>
    const int Relic = 4;

    static T.Ud.Guardians Guardians => UserData.GuardiansValue;
    static T.Ud.Server Account => UserData.ServerValue;

    /// <summary>
    /// Kind and amount of each request in the order of arrival; an empty list means that the button
    /// sent nothing.
    /// </summary>
    readonly List<(Request.RequestKind Kind, int Amount)> _requests = [];

    public UpgradeWindowChecks()
    {
        Guardians.SetIsOpen(SampleGuardian, true);
        UI.G.FocusUnitId = UnitOf((int)SampleGuardian);
        UI.G.FocusRelicType = (T.Relic.RelicType)Relic;
        TestEvents.Listen((Request e) => _requests.Add((e.Kind, e.PotionAmount)));
    }

    /// Rubies, locked, enchanted; the notice or question, or null.
    [Theory]
    [InlineData(1000, false, false, Confirm.RetireRelic)]
    [InlineData(0, false, false, null)]
    [InlineData(1000, true, false, Confirm.RelicIsLock)]
    [InlineData(1000, false, true, null)]
    public void A_relic_can_be_returned_unless_it_is_locked_or_enchanted(int rubies, bool locked, bool enchanted, Confirm? dialog)
    {
        StorageRecord.Ruby = rubies;
        UserData.RelicsValue.Level4 = 3;
        Dq.Ask.Relic.SetLock(UserData.RelicsValue, Relic, locked);
        Dq.Ask.Relic.SetRebirth(UserData.RelicsValue, Relic, enchanted);
        Open(E.WindowType.RelicWindow);
        Press("Sell");
        Assert.Equal(dialog is { } expected ? [expected] : [], _dialogs);
        // The question contains the price and the refund.
        var price = DataBase.Relic.ResetPrice(Dq.Ask.Relic.HasCount(UserData.RelicsValue, false));
        // The text is built directly from the current records, so it is compared in every case,
        // even where no question was shown.
        Assert.Equal(
            $"Give this relic back?\nRubies to pay: {price:n0}\nVenus in return: {Confirmation.Refund():n0}",
            $"{Confirmation.GetText(Confirm.RetireRelic)}");
        Assert.Equal([], Headless.Errors);
    }

    [Theory]
    [InlineData(E.WindowType.RelicWindow), InlineData(E.WindowType.RelicAnimWindow), InlineData(E.WindowType.InventoryUpgradeWindow)]
    public void Notices_appear_above_the_text_of_upgrade_windows(E.WindowType type)
    {
        UserData.RelicsValue.Level4 = 3;
        UI.G.FocusAnimationType = UI.AnimationType.Engrave;
        Open(type);
        for (var i = 0; i < 3; i++) Api.Popup.ShowToast(Text.Verbatim("a"));
        Headless.Run(20);
        // The middle plus half the height is the upper edge: a label at 400 with a height of 60
        // ends at 430. The highest edge in the window is the line that the notices must clear.
        var top = Scenes.GetAll<Label>()
            .Where(label => label.Active && label.Object.GetInParents<PopupWindow>()?.Type == type)
            .Max(static label => label.Middle.Y + label.Size.Y / 2);
        Element[] notices = [.. Scenes.GetAll<ForemostUI.ToastMessage>()
            .Where(static toast => toast.Active)
            .Select(static toast => (Element)toast)];
        Assert.Equal(3, notices.Length);
        // The middle minus half the height is the lower edge, so the whole notice has to lie above
        // the text.
        Assert.All(notices, notice => Assert.True(notice.Middle.Y - notice.Size.Y / 2 > top, $"{notice.Middle.Y} {notice.Size.Y} {top}"));
    }

    [Theory]
    [InlineData(1999, "NotEnoughRubyWindow"), InlineData(2000, "RelicAnimWindow")]
    public void Enchanting_costs_two_thousand_rubies(int rubies, string opens)
    {
        StorageRecord.Ruby = rubies;
        // The relic is put at its maximum level, so that rubies are the one thing that differs
        // between the two cases.
        UserData.RelicsValue.Level4 = Dq.Ask.Relic.MaxLevel(Relic, false);
        List<string> opened = [];
        TestEvents.Listen().Registe((E.PopupUIRequest e) =>
        {
            if (e.Type != E.WindowType.None) opened.Add($"{e.Type}");
        }).EndRegiste();
        Open(E.WindowType.RelicEnchantWindow);
        Press("Enchant");
        Headless.Run(20, .1);
        // The first request is the enchant window itself, opened by the test, and is skipped.
        Assert.Equal(opens, string.Join(" ", opened.Skip(1)));
        // With 1999 rubies nothing may reach the server; with 2000 the relic update must be sent.
        Assert.Equal(rubies == 2000, _fake.Kinds.Contains(P.Packet.UpdateRelic));
    }

    /// Fruit owned, rebirth level, transcendence grade, amount chosen; the amount that the slider keeps.
    [Theory]
    [InlineData(3, 10, 0, 20, 3), InlineData(50, 999, 0, 50, -1), InlineData(50, 1000, 0, 9, 0), InlineData(50, 1000, 1, 5, 5)]
    public void The_fruit_slider_stops_at_the_maximum_level(int owned, int level, int transcendence, int chosen, int kept)
    {
        StorageRecord.Fruit = owned;
        Guardians.SetRebirthLevel(SampleGuardian, level);
        Guardians.SetTranscendenceGrade(SampleGuardian, transcendence);
        UI.G.FocusConvertType = E.ConvertType.Yggdrasil;
        Open(E.WindowType.RebirthPotionWindow);
        var picker = Scenes.GetAll<AmountPicker>().Single();
        picker.Value = chosen;
        // One level below the maximum, it keeps what that level needs.
        if (kept == -1) kept = (DataBase.Guardian.MaxRebirthExp(level) + C.Game.RebirthExpPotion - 1) / C.Game.RebirthExpPotion;
        Assert.Equal(Math.Min(kept, owned), picker.Value);
        Press("Use");
        // At zero the button must send nothing, not a request with an amount of 0.
        Assert.Equal(picker.Value == 0 ? [] : [(Request.RequestKind.RebirthLevel, picker.Value)], _requests);
    }

    [Fact]
    public void The_preview_counts_fruit_twice_for_platinum_guardians()
    {
        StorageRecord.Fruit = 100;
        Assert.Equal(GetPreview(Grade.Gold, 80), GetPreview(Grade.Platinum, 40));
        // Without this check, a preview that ignored the rank and the fruit would pass the line
        // above.
        Assert.NotEqual(GetPreview(Grade.Gold, 40), GetPreview(Grade.Platinum, 40));

        static string GetPreview(Grade rank, int fruits)
        {
            Guardians.SetRank(SampleGuardian, rank);
            UI.G.FocusConvertType = E.ConvertType.Yggdrasil;
            Open(E.WindowType.RebirthPotionWindow);
            // The helper opens the window several times, so pickers of closed windows are filtered
            // out.
            Scenes.GetAll<AmountPicker>().Single(static picker => picker.Active).Value = fruits;
            // Only the texts with levels are compared, since the rank and the fruit count may
            // appear elsewhere in the window and differ by design.
            var levels = string.Join(" ", Words.Where(static words => words.Contains("LV")));
            Api.Popup.CloseAll();
            Headless.Run(10);
            return levels;
        }
    }

    [Fact]
    public void The_crystal_slider_stops_at_the_maximum_level_of_the_stone()
    {
        Account.Reinforcement = 500;
        // The stone is at level 2990 and the maximum is 3000, so 10 of the 20 chosen crystals are
        // kept although 500 are owned.
        Guardians.SetMagicStoneId(SampleGuardian, Api.Id.ToId(T.Storage.Equip.일반마석, 2990, false, 0));
        UI.G.FocusConvertType = E.ConvertType.Cristal;
        Open(E.WindowType.RebirthPotionWindow);
        var picker = Scenes.GetAll<AmountPicker>().Single();
        picker.Value = 20;
        Assert.Equal(10, picker.Value);
        Assert.Contains(Words, static words => words.StartsWith("3000"));
    }

    [Fact]
    public void A_sealed_stone_can_be_upgraded_again_after_a_refused_request()
    {
        // The refusal leaves the stone as it is, so the second press asks for the same upgrade at
        // the same price.
        _fake.Respond = static _ => """{ "Result": -100000 }""";
        Account.SealedCrystal = 25;
        Guardians.SetSealedStoneId(SampleGuardian, Api.Id.ToId(C.Storage.SealedStoneType[2], 3, false));
        UI.G.FocusAnimationType = UI.AnimationType.SealedUpgrade;
        Open(E.WindowType.RelicAnimWindow);
        // The count must rise with each press: a window that stayed blocked after the first
        // refusal would stop at 1.
        for (var press = 1; press <= 2; press++)
        {
            Press("Enhance");
            Headless.Run(30, .1);
            Assert.Equal(press, _requests.Count);
            Api.Popup.Close();
            Headless.Run(6);
        }
        // One crystal less than the 25 that were enough before. The window is opened again to read
        // the new amount, and the count must stay at 2.
        Account.SealedCrystal = 24;
        Api.Popup.Close();
        Headless.Run(6);
        Open(E.WindowType.RelicAnimWindow);
        Press("Enhance");
        Assert.Equal(2, _requests.Count);
    }

    [Fact]
    public void The_awakening_animation_plays_once_and_then_shows_the_name()
    {
        Guardians.SetRank(SampleGuardian, Grade.Gold);
        UI.G.FocusAnimationType = UI.AnimationType.GuardianAwake;
        var sounds = 0;
        TestEvents.Listen((E.ProduceAnimState _) => sounds++);
        Open(E.WindowType.RelicAnimWindow);
        Assert.DoesNotContain("Olivier", Words);
        // Sixty taps are meant to be more than the animation needs. The exact count of sounds then
        // proves that the further taps do not start it again.
        for (var tap = 0; tap < 60; tap++)
        {
            Headless.Tap(new(315, 760));
            Headless.Run();
        }
        Assert.Contains("Olivier", Words);
        Assert.Equal(2, sounds);
    }

    [Theory]
    [InlineData(150, false, false), InlineData(200, false, true), InlineData(200, true, false)]
    public void A_rebirth_requires_hero_level_200_and_room_in_the_mailbox(int level, bool isFull, bool isRequested)
    {
        UserData.MasterValue.Level = level;
        // Mails are added until Add reports that there is no more room; the loop has no other work
        // to do.
        if (isFull)
            while (Dq.Ask.Msg.Add(UserData.PostValue, T.Server.Msg.루비, T.Server.MsgPurpose.깜짝_선물, T.Server.MsgExprirationKind.Year1, 1)) { }
        var requests = 0;
        TestEvents.Listen().Registe((E.Rebirth e) =>
        {
            // The event has several types, and only the request itself is counted.
            if (e.EventType == E.Rebirth.Type.Request) requests++;
        }).EndRegiste();
        Open(E.WindowType.RebirthWindow);
        Press("Start anew");
        Headless.Run(12);
        // With a full mailbox the notice takes the place of the question, so there is no "Yes" to
        // press. At level 150 the press is made, but no request may follow.
        if (!isFull) Press("Yes");
        Assert.Equal((isRequested ? 1 : 0, isFull), (requests, _dialogs.Contains(Confirm.NotEnoughMsgBox)));
    }

    [Fact]
    public void The_price_of_a_rebirth_is_updated_after_each_stage()
    {
        UserData.MasterValue.Level = 200;
        UserData.MapValue.CurrentStage = 11;
        Open(E.WindowType.RebirthWindow);
        var before = Price();
        Assert.Contains(before, Words);
        UserData.MapValue.CurrentStage = 61;
        // The event announces the stage already written to the record. The window stays open, so
        // it has to update its price by itself.
        Post(E.UpdateStageStatus.GetFromPool(T.Map.Stage.RemakeStageKind.Clear, 11, 61, true));
        Headless.Run(4);
        // The price must really differ between the stages, or an old text would pass the next
        // check.
        Assert.NotEqual(before, Price());
        Assert.Contains(Price(), Words);

        static string Price()
        {
            // Computes the expected price from the current records on each call. The 200 repeats
            // the hero level set at the start of the test and has to change with it.
            var levels = Dq.Ask.Guardian.TotalLevel(UserData.GuardiansValue);
            var venus = Dq.Ask.Relic.VenusPoint(
                UserData.MapValue.CurrentStage, 200, levels, UserData.RelicsValue, T.Dq.RebirthType.Normal);
            return $"{Dq.Ask.Storage.GetMultipleRebirthRubyPrice(venus, G.MultipleRebirth):N0}";
        }
    }

    /// The Venus of one rebirth is limited.
    [Theory]
    [InlineData(1000, true), InlineData(C.Map.MaxStage, false)]
    public void The_paid_rebirth_is_disabled_if_it_earns_no_more_Venus(int stage, bool isSold)
    {
        StorageRecord.Ruby = 500;
        UserData.MasterValue.Level = 200;
        UserData.MapValue.CurrentStage = stage;
        // High levels for all guardians raise the Venus of a rebirth, so that the last stage
        // reaches its limit while stage 1000 stays below it.
        for (var guardian = GuardianType.선택안함 + 1; guardian < GuardianType.End; guardian++) Guardians.SetLevel(guardian, 1000);
        Open(E.WindowType.RebirthWindow);
        var buttons = Scenes.GetAll<RebirthWindow>().Single().Object.GetAll<Button>()
            .Where(static button => button.Object.GetAll<Label>().Any(static label => $"{label.Text}" == "Start anew"));
        // The first button is the free rebirth, which stays available; the second is the paid one.
        Assert.Equal([true, isSold], buttons.Select(static button => button.Interactable));
        Assert.Equal(!isSold, Words.Contains("MAX"));
        int[] gains =
        [
            .. Words.Where(static word => word.StartsWith("Venus +")).Select(static word => int.Parse(word[7..].Replace(",", ""))),
        ];
        // The second gain belongs to the paid rebirth. It must be greater while the rebirth is
        // sold, and no greater at the limit.
        Assert.Equal(isSold, gains[1] > gains[0]);
    }

    /// Rubies, runes, star dust; the kinds of upgrade that are available.
    [Theory]
    [InlineData(100, 0, 500, "1"), InlineData(100, 0, 499, ""), InlineData(100, 1, 500, "0 1"), InlineData(99, 1, 500, "")]
    public void A_costume_can_be_enhanced_with_runes_or_star_dust(int rubies, int runes, int dust, string kinds)
    {
        // The cases mark the limits: 100 rubies are needed for either kind, together with one rune
        // for kind 0 or 500 star dust for kind 1. With 99 rubies neither is available.
        StorageRecord.Ruby = rubies;
        Account.Rune = runes;
        Account.StarDust = dust;
        UI.G.FocusItemUpgradeType = UI.ItemUpgradeType.Costume;
        UI.G.FocusCostume = 2;
        List<string> chosen = [];
        TestEvents.Listen((E.UpgradeCostume e) => chosen.Add($"{e.UpgradeKind}"));
        for (var kind = 0; kind < 2; kind++)
        {
            // The window is opened anew for each kind, so that the first press cannot affect the
            // second button.
            Open(E.WindowType.SelectUpgradeWindow);
            Headless.Tap(Scenes.GetAll<Button>()
                .Where(static b => b.Active && b.Object.GetAll<Label>().Any(static l => l.Text.ToString() == "Enhance"))
                .ElementAt(kind).Middle);
            Headless.Run(6);
            Api.Popup.CloseAll();
            Headless.Run(6);
        }
        Assert.Equal(kinds, string.Join(" ", chosen));
    }

    /// The first transcendence costs more for each other guardian who already has one.
    [Theory]
    [InlineData(0, 3), InlineData(2, 3), InlineData(0, 0)]
    public void A_transcendence_is_requested_only_with_enough_potions(int grade, int others)
    {
        var table = DataBase.Instance!.GuardiansValue;
        // The others start at number 10, which keeps them apart from the sample guardian with
        // number 5.
        for (var other = 10; other < 10 + others; other++) Guardians.SetRank(other, Grade.Platinum);
        Guardians.SetRank(SampleGuardian, Grade.Gold);
        Guardians.SetTranscendenceGrade(SampleGuardian, grade);
        _fake.Respond = static _ => """{ "Result": -100000 }""";
        // The first transcendence takes its price from the number of others, so with three it is
        // entry 3. From grade 1 on the price depends on the grade alone, and the others must not
        // matter.
        var price = grade == 0 ? table.TranscendencePrices[others] : table.AdvancementPrices[grade];
        Account.TranscendenceStone = price;
        UI.G.FocusUnitUpgradeType = UI.UnitUpgradeType.GuardianTrans;
        Open(E.WindowType.TranscendenceWindow);
        Press("Transcend");
        Assert.Equal([(Request.RequestKind.Transcendence, price)], _requests);
        // The refused request left the grade unchanged, so the price is the same and one potion is
        // now lacking. The second press may not add a request.
        Account.TranscendenceStone--;
        Headless.Run(10);
        Api.Popup.CloseAll();
        Headless.Run(10);
        Open(E.WindowType.TranscendenceWindow);
        Press("Transcend");
        Assert.Single(_requests);
    }
}
