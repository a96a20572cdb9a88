/*
 * Checks what changes while a raid or a past season is played, and what has to return afterwards.
 * Prepare gives the party one member, then a check usually posts an accept event, waits with
 * Settle until the battle has begun, and looks at the enemy, windows or panels. The end or give-up
 * event follows in the same way. Many results appear only after a delay, so the waiting times are
 * part of what is checked.
 */
using MainUI;
using T.Guardian;
using T.Server;
using Xunit;
using Raid = E.RaidAcceptRequest.RequestKind;

namespace Checks;

/// Special rules during raids and past seasons.
public sealed class RaidChecks : BattleTest
{
    const GuardianType Member = (GuardianType)1;

    protected override void Prepare()
    {
        base.Prepare();
        UserData.GuardiansValue.SetIsOpen(Member, true);
        UserData.GuardiansValue.SetLevel(Member, 10);
        UserData.SkillStorageValue.SetPartyMember(0, Member);
    }

    [Theory]
    [InlineData(Raid.AcceptRaid, Raid.EndRaid), InlineData(Raid.AcceptServantRaid, Raid.EndServantRaid)]
    public void The_shop_cannot_be_opened_during_a_raid(Raid accept, Raid end)
    {
        R.Lang.Reset(T.Option.SupportLanguge.US, false);
        Headless.Make(new KZ.AssetBundleR());
        Headless.Show((Element)new MenuWindow());
        Settle();
        Post(E.RaidAcceptRequest.GetFromPool(accept));
        Settle(6);
        // The same request is made twice, and only the end of the raid in between makes the
        // difference.
        Assert.Empty(OpenShop());
        Post(E.RaidAcceptRequest.GetFromPool(end));
        Settle(4);
        Assert.Single(OpenShop());

        // Posts the request anew at each call, then returns the menu panels that are active after
        // three frames.
        static IEnumerable<MenuPanel> OpenShop()
        {
            Post(E.MenuWindow.GetFromPool((int)MenuType.Shop, true));
            Headless.Run(3);
            return Scenes.GetAll<MenuPanel>().Where(static panel => panel.Active);
        }
    }

    /// The player may open another window before the response arrives.
    [Fact]
    public void The_raid_window_opens_for_the_last_pressed_raid()
    {
        var opened = new List<RaidType>();
        TestEvents.Listen()
            .Registe((E.PopupUIRequest e) => { if (e.Type == E.WindowType.RaidWindow) opened.Add(e.About.FocusRaidType); })
            .EndRegiste();
        // Leaves both requests without an answer until the check has changed the focus.
        using var server = new FakeServer { Respond = static _ => null };
        foreach (var raid in (RaidType[])[RaidType.SeasonRaid, RaidType.ServantRaid])
        {
            UI.G.FocusRaidType = raid;
            Post(E.RaidInfoRequest.GetFromPool());
        }
        // Cleared before the answer arrives, so the window cannot take the raid from here. It has
        // to be the one remembered when the request was made, and the later request replaces the
        // earlier one.
        UI.G.FocusRaidType = RaidType.None;
        server.Respond = static _ => """{ "RaidInfo": { "RaidSeasonType": 160, "LimitTime": "2030-01-01T00:00:00Z" } }""";
        Settle(12);
        Assert.Equal([RaidType.ServantRaid], opened);
    }

    /// The second of two quick presses may be handled when the raid has already started.
    [Fact]
    public void No_raid_is_requested_during_a_raid()
    {
        Headless.Make(new ForemostUI.PopupUIConfirmCancel());
        using var server = new FakeServer();
        UI.G.FocusRaidType = RaidType.SeasonRaid;
        // The raid is accepted first and the confirmation runs after it, like a second press that
        // is handled late.
        Post(E.RaidAcceptRequest.GetFromPool(Raid.AcceptRaid));
        ForemostUI.Confirmation.RunConfirmAction(E.ConfirmPopupType.RaidAccept);
        Settle(12);
        Assert.DoesNotContain(P.Packet.StartRaid_v2, server.Kinds);
    }

    /// A raid lasts only a minute, so the first turn is shorter than the others.
    [Fact]
    public void The_party_attacks_after_five_seconds_in_a_raid()
    {
        double begin = 0, strike = 0;
        // The first handler notes when the raid begins, the second when a party member strikes. A
        // later strike would overwrite the time, so the range also shows that no second one
        // follows within the 12 seconds.
        TestEvents.Listen()
            .Registe((E.UpdateStageStatus e) => { if (e.RemakeStageKind == T.Map.Stage.RemakeStageKind.AcceptRaid) begin = Clock.Now; })
            .Registe((E.PlaySkillStoneCutIn _) => strike = Clock.Now)
            .EndRegiste();
        Dq.Starter.SetStartStep(Dq.StartStep.Step10_WaitLoadingPanelToInGame, 1, null);
        Headless.Run(2, .001);
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
        Settle();
        Post(E.RaidAcceptRequest.GetFromPool(Raid.AcceptRaid));
        Settle(12);
        Assert.InRange(strike - begin, 4.9, 5.1);
    }

    /// A skill, the auto hunt and a skill stone pause during the raid, and continue afterwards.
    [Fact]
    public void The_signs_of_active_effects_return_after_a_servant_raid()
    {
        Dq.RandomNumbers.Source = new FixedRandom(0);
        UserData.SkillStorageValue.SetEquipSkillStone(0, Api.Id.ToId(T.SkillStorage.SkillType.TAP, 10, false));
        Post(E.ReadyToPlay.GetFromPool());
        TestEvents.Listen()
            .Registe((E.PlaySkillStoneCutIn _) => Api.Process.SendSignal(C.SkillStorage.CunInSignal))
            .EndRegiste();
        Behaviour[] signs = [new SkillState(), new TAPSkillState()];
        foreach (var row in signs) Headless.Show((Element)row);
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
        // Switched on directly, with a duration far longer than the check, so the skill cannot run
        // out during the raid.
        var skill = S.Master.Instance.GetSkillGd(T.Master.SkillKind.CriticalBuff)!;
        (skill.IsActive, skill.MaintainTime) = (true, 1000);
        Post(E.RequestAuto.GetFromPool(true));
        Settle(25);
        var before = Shown();
        Post(E.RaidAcceptRequest.GetFromPool(Raid.AcceptServantRaid));
        Settle(6);
        var during = Shown();
        Post(E.RaidAcceptRequest.GetFromPool(Raid.EndServantRaid));
        Settle(6);
        // Put back before the assertion, or a failure would leave the fixed numbers to other
        // checks.
        Dq.RandomNumbers.Source = Random.Shared;
        Assert.Equal((3, 0, 3), (before, during, Shown()));

        // Counts the visible images in both rows of signs, one for each of the three effects.
        // Hidden images are left out, so the count falls to 0 during the raid.
        int Shown() => signs.Sum(static row => row.Object.GetAll<Image>(includeHidden: false).Length);
    }

    /// The result is shown for a moment first. The player may close a list in the meantime.
    [Fact]
    public void The_party_and_the_skills_return_together_after_a_servant_raid()
    {
        var skills = new SkillBtnPanel();
        var party = new PartySetPanel(skills);
        Headless.Show((Element)party);
        Post(E.RaidAcceptRequest.GetFromPool(Raid.AcceptServantRaid));
        Settle(6);
        Post(E.RaidAcceptRequest.GetFromPool(Raid.GiveUpServantRaid));
        Settle(.2);
        // Closes a list during the short time in which the result is shown. This must not bring
        // the party or the skills back early.
        Post(E.MenuWindow.GetFromPool(-1, false));
        Settle(.2);
        Assert.Equal((false, false), Shown());
        Settle(4);
        Assert.Equal((true, true), Shown());

        (bool Party, bool Skills) Shown() =>
            (party.Object.GetAll<PartySetMember>(includeHidden: false).Length > 0, skills.Object.Position == default);
    }

    /// The health must not depend on the player's strength, so that results can be compared.
    [Fact]
    public void The_champion_has_the_health_from_the_tables()
    {
        // Replaces level 10 from Prepare, so a health that followed the strength of the party
        // would differ from the table.
        UserData.GuardiansValue.SetLevel(Member, 200);
        Post(E.RaidAcceptRequest.GetFromPool(Raid.AcceptRaid));
        Settle(12);
        Assert.Equal(DataBase.Common().RaidBossHP, Map.Enemy!.MaxEnemyHp);
    }

    /// Otherwise the season would continue with a hero of level 1.
    [Fact]
    public void A_rebirth_is_refused_during_a_past_season()
    {
        var dialogs = new List<E.ConfirmPopupType>();
        TestEvents.Listen((E.ConfirmPopupRequest e) => dialogs.Add(e.Type));
        UserData.MasterValue.Level = 250;
        // The past season has to be running before the row is shown and its button pressed.
        Post(E.ReprintAcceptRequest.GetFromPool(E.ReprintAcceptRequest.RequestKind.AcceptReprint));
        Settle(6);
        var row = new RebirthMenuItem();
        Headless.Show((Element)row);
        Headless.Run(3);
        // Presses the last visible button of the row. The refusal must be the only dialog, so no
        // confirmation of the rebirth may appear.
        Headless.Tap(row.Object.GetAll<Button>(includeHidden: false)[^1].Middle);
        Settle();
        Assert.Equal([E.ConfirmPopupType.CantBossRound], dialogs);
    }

    /// After the battle, the window shows the season that was played.
    [Fact]
    public void A_past_season_keeps_its_champion_when_another_season_is_selected()
    {
        var shown = new List<int>();
        TestEvents.Listen()
            .Registe((E.PopupUIRequest e) => shown.Add(e.About.FocusReprintSeason))
            .EndRegiste();
        G.ReprintDungeon.Season = 5;
        Post(E.ReprintAcceptRequest.GetFromPool(E.ReprintAcceptRequest.RequestKind.AcceptReprint));
        Settle(6);
        // The champion of season 5, remembered before season 12 is selected.
        var expected = Champion();
        var banner = new ForemostUI.ReprintSeasonItem(12);
        Headless.Show((Element)banner);
        Headless.Run(3);
        Headless.Tap(banner.Object.GetAll<Button>(includeHidden: false)[0].Middle);
        Assert.Equal(expected, Champion());
        Post(E.ReprintAcceptRequest.GetFromPool(E.ReprintAcceptRequest.RequestKind.GiveUpReprint));
        Settle(6);
        // The press opens the window for season 12, but giving up opens it for season 5, which was
        // played.
        Assert.Equal([12, 5], shown);

        // Converts a champion without further data, so the result depends on the season that is in
        // force at the time of the call.
        static Api.Unit.Info Champion() => Api.Unit.EnemyDbToUnitInfo(new() { eType = T.Map.Enemy.EnemyType.SeasonChampion });
    }

    /// Otherwise the champion would block the stage, and the panel of the servant raid would cover the field.
    [Theory]
    [InlineData(Raid.AcceptRaid), InlineData(Raid.AcceptServantRaid), InlineData(Raid.AcceptServantRaid, Raid.GiveUpServantRaid)]
    public void A_new_login_during_a_raid_returns_to_the_stage(Raid accept, Raid? justBefore = null)
    {
        var panel = new ServantRaidPanel();
        Headless.Show((Element)panel);
        Post(E.RaidAcceptRequest.GetFromPool(accept));
        Settle(12);
        // In the last row the raid is given up only .2 seconds before the login, so its result is
        // still being shown and the return to the stage has not finished.
        if (justBefore is { } end) Post(E.RaidAcceptRequest.GetFromPool(end));
        Settle(.2);
        // Remembered while the champion is still on the field, to show that the login has replaced
        // it with another enemy.
        var champion = Map.Enemy!.Db;
        Post(E.ReadyToPlay.GetFromPool());
        Settle();
        Assert.NotEqual(champion, Map.Enemy.Db);
        Assert.Empty(panel.Object.GetAll<ServantRaidImage>(includeHidden: false));
    }
}
