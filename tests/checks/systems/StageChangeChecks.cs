/*
 * Plays battles against a fake server and checks how the answer to a stage change, warp or rebirth
 * reaches the map, the records and the timer. `Kill` beats the current enemy, which at a boss
 * sends the request, and `Settle` gives the game time to handle the answer and move on. `Respond`
 * therefore has to be set before the kill or the posted event. The constructor leads to the first
 * boss, and `CreateResponse` supplies the numbers that the tests look for afterwards.
 */
using T.Dq;
using T.Guardian;
using T.Map.Enemy;
using T.Map.Stage;
using T.Server;
using Xunit;

namespace Checks;

/// Each test begins at a boss. Beating it requests the next stage.
public class StageChangeChecks : BattleTest
{
    readonly FakeServer _fake = new();
    readonly List<E.ConfirmPopupType> _dialogs = [];

    public StageChangeChecks()
    {
        Headless.Make(new UserData());
        new T.GameObjectEvents(Map, 0).Registe((E.ConfirmPopupRequest e) => _dialogs.Add(e.Type)).EndRegiste();
        // Drops pending requests before the battle starts, so that they do not mix with those of
        // the test.
        Server.RemoveAllPacket();
        Settle();
        // The boss follows area 9, so a single kill from here reaches it without playing the
        // earlier areas.
        MapRecord.CurrentArea = 9;
        Kill();
        Settle();
    }

    public override void Dispose()
    {
        _fake.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// The amounts differ on purpose: 7 is what was added and 77 is the new total. A test can thus
    /// tell which of the two ended up in a record.
    /// </summary>
    static string CreateResponse(StageChangeType type = StageChangeType.StageClear, int stage = 501) =>
        Dq.Json.ToJson(new P.StageChange_v2.Res
        {
            Type = type, MapCurrentStage = stage, MapCurrentArea = 1, MapGuardianBoss = GuardianType.Aru,
            AddVenus = 7, CurrentVenus = 77, CurrentFreeRuby = 5, GoldStorageLevel = 3,
        });

    [Fact]
    public void The_response_leads_to_the_next_stage()
    {
        Assert.Equal(EnemyType.GBoss, Map.Enemy!.Db!.eType);
        _fake.Respond = _ => CreateResponse();
        // Cleared first, so that true afterwards can come from nothing but this kill.
        UI.G.StageClear[1] = UI.G.MissionPoint[1] = false;
        Kill();
        Settle(5);
        Assert.True(UI.G.StageClear[1] && UI.G.MissionPoint[1]);
        // Requests of other kinds may also have been sent, so just the stage changes are counted.
        // The request still names the old stage, 500, while the record already has 501 from the
        // response.
        var request = Assert.Single(_fake.Sent, call => call.Kind == P.Packet.StageChange_v2).Req;
        Assert.Equal((500, 10_000_010), ((int)request["CurrentStage"]!, (int)request["CurrentArea"]!));
        Assert.Equal(
            (501, 1, EnemyType.Monster, 77, 5),
            (MapRecord.CurrentStage, MapRecord.CurrentArea, Map.Enemy.Db.eType, StorageRecord.Venus, StorageRecord.Ruby));
        // A stage change that never finishes would leave the map moving or the timer in another
        // state, even with the right stage in the record.
        Assert.Equal((false, T.Timer.State.Default), (Map.IsStageOrAreaMoving, Dq.Timer.GetState()));
        Assert.Empty(_dialogs);
    }

    /// In the second case, there is enough room.
    [Theory]
    [InlineData(C.Storage.FinalInventorySize, 1), InlineData(1, 0)]
    public void A_full_inventory_causes_one_toast_for_several_bosses(int stones, int times)
    {
        var toastCount = 0;
        new T.GameObjectEvents(Map, 0).Registe((E.DevToast _) => toastCount++).EndRegiste();
        for (var place = 0; place < stones; place++) StorageRecord.SetInventory(place, Api.Id.ToId(T.Storage.Equip.일반마석, 7, false, 0));
        // Each round beats a boss, enters the next stage and jumps to area 9 to reach the next
        // boss. The toast counter runs through both rounds, so a toast for each boss would give 2.
        for (var stage = 501; stage <= 502; stage++)
        {
            // The lambda reads `stage` when the request is answered. That happens within the same
            // round, before the loop raises it.
            _fake.Respond = _ => CreateResponse(stage: stage);
            Kill();
            Settle(5);
            Assert.Equal(stage, MapRecord.CurrentStage);
            MapRecord.CurrentArea = 9;
            Kill();
            Settle();
        }
        Assert.Equal(times, toastCount);
    }

    /// The save must not change. Without another request, the battle would stop at the beaten boss.
    [Fact]
    public void A_refused_stage_change_is_repeated_when_the_message_is_closed()
    {
        // Stage 900 must be ignored because the result is an error. If it were applied, the
        // comparison of the save would fail.
        _fake.Respond = static _ => Dq.Json.ToJson(new P.StageChange_v2.Res { Result = Err.InvalidReqValue, MapCurrentStage = 900 });
        Kill();
        // The save is taken after the kill, since the kill itself can add gold. From here on,
        // nothing but the refused answer could change it.
        var save = Dq.Json.ToJson(MapRecord) + Dq.Json.ToJson(StorageRecord);
        Settle();
        Assert.Equal(save, Dq.Json.ToJson(MapRecord) + Dq.Json.ToJson(StorageRecord));
        // The boss stays dead and the timer is back in its default state, so the battle stands
        // still until the dialog is confirmed.
        Assert.Equal((true, T.Timer.State.Default), (Map.IsEnemyDead, Dq.Timer.GetState()));
        Assert.Equal([E.ConfirmPopupType.InvalidReq], _dialogs);
        _fake.Respond = _ => CreateResponse();
        // Confirming sends the request again, this time with a good answer. A living enemy in
        // stage 501 shows that the battle goes on.
        Post(E.PopupConfirm.GetFromPool(E.PopupConfirmState.Confirm, E.ConfirmPopupType.InvalidReq));
        Settle(5);
        Assert.Equal((501, false), (MapRecord.CurrentStage, Map.IsEnemyDead));
    }

    /// Otherwise the stage change would close the stage door during the raid.
    [Fact]
    public void A_raid_accepted_during_a_victory_banner_stops_the_stage_change()
    {
        List<RemakeStageKind> kinds = [];
        new T.GameObjectEvents(Map, 0)
            .Registe((E.PlayResult _) =>
                Api.Events.AddEvent(E.RaidAcceptRequest.GetFromPool(E.RaidAcceptRequest.RequestKind.AcceptRaid)))
            .Registe((E.UpdateStageStatus e) => kinds.Add(e.RemakeStageKind))
            .EndRegiste();
        _fake.Respond = static _ => CreateResponse();
        Kill();
        Settle(6);
        // A stage change that went on regardless would add another kind to this list.
        Assert.Equal([RemakeStageKind.AcceptRaid, RemakeStageKind.AcceptRaid], kinds);
    }

    /// Otherwise the door would stay closed, and the result of the raid would not be sent.
    [Fact]
    public void A_stage_change_waits_for_the_end_of_a_raid()
    {
        Post(E.RaidAcceptRequest.GetFromPool(E.RaidAcceptRequest.RequestKind.AcceptServantRaid));
        Settle(6);
        Post(E.RaidAcceptRequest.GetFromPool(E.RaidAcceptRequest.RequestKind.GiveUpServantRaid));
        _fake.Respond = static _ => CreateResponse();
        // Called directly, while the end of the raid given up just before is still under way.
        Map.StageClear_v2(StageChangeType.StageClear, RebirthType.Normal);
        Settle(8);
        // The last two moves show the order: first the raid ends, then the stage changes.
        Assert.Equal([MoveAreaKind.EndServantRaid, MoveAreaKind.StageClearOrRebirth], Areas[^2..].Select(static area => area.Kind));
        Assert.Equal((501, false), (MapRecord.CurrentStage, Map.IsStageOrAreaMoving));
    }

    /// Otherwise two banners would play at once, and the battle would wait forever for the first one.
    [Fact]
    public void A_warp_won_in_the_frame_of_its_timeout_counts_as_won()
    {
        _fake.Respond = static _ => CreateResponse(StageChangeType.Warp, 501);
        // The answer turns the next stage into a warp. Its start takes longer than a normal stage
        // change, hence 12 instead of 5.
        Kill();
        Settle(12);
        Assert.True(S.Map.IsWarpMode);
        List<E.PlayResult.Type> banners = [];
        // Registered after the warp has begun, so the banner of the boss before it is not counted.
        new T.GameObjectEvents(Map, 0).Registe((E.PlayResult e) => banners.Add(e.PlayType)).EndRegiste();
        _fake.Respond = static _ => CreateResponse(stage: 510);
        // The deadly hit is just queued here, without running a frame. The timeout posted next is
        // thus handled together with it, but after it.
        Api.Events.AddEvent(E.EnemyDamagedEvent.GetFromPool(
            long.MaxValue / 2, E.EnemyDamageKind.Guardian, default, false, E.EnemyDamagedEvent.Type.Request));
        Post(E.WarpEndRequest.GetFromPool(E.WarpEndRequest.RequestKind.FailedWarp));
        Settle(5);
        Assert.Equal([E.PlayResult.Type.Clear], banners);
        Assert.Equal((510, false, false), (MapRecord.CurrentStage, S.Map.IsWarpMode, Map.IsStageOrAreaMoving));
    }

    /// This works even while another window is open.
    [Fact]
    public void A_warp_can_follow_another_one()
    {
        _fake.Respond = static _ => CreateResponse(StageChangeType.Warp, 501);
        Kill();
        Settle(12);
        UI.G.DoingOtherContents = true;
        _fake.Respond = static _ => CreateResponse(StageChangeType.Warp, 511);
        Kill();
        Settle(12);
        // Put back before the assertion, so that a failure leaves no open window behind for other
        // tests.
        UI.G.DoingOtherContents = false;
        Assert.Equal((511, true), (MapRecord.CurrentStage, S.Map.IsWarpMode));
    }

    [Fact]
    public void The_gold_buff_also_counts_in_a_warp()
    {
        const T.Master.BuffKind buff = T.Master.BuffKind.GoldDropUp;
        // With a fixed random number, both kills drop the same basic gold, and the buff remains as
        // the one difference.
        Dq.RandomNumbers.Source = new FixedRandom(0);
        _fake.Respond = static _ => CreateResponse(StageChangeType.Warp, 501);
        Kill();
        List<long> gold = [];
        foreach (var hours in (int[])[0, 1])
        {
            // With 0 hours the buff ends at once, so the first kill gives the gold without it.
            // With 1 hour it is active during the second kill.
            Dq.Ask.Buff.SetFinishTime(UserData.ServerValue, buff, Dq.UtcClock.Now.AddHours(hours));
            Settle(12);
            Assert.True(S.Map.IsWarpMode);
            // The gold read after the kill is then the drop of this enemy alone.
            StorageRecord.Gold = 0;
            Kill();
            gold.Add(StorageRecord.Gold);
        }
        Assert.Equal(gold[0] + S.Map.Bonus(gold[0], Dq.Ask.Buff.GetValue(buff, 501)), gold[1]);
        // The equation above would also hold with a bonus of 0, so the second drop must be larger
        // as well.
        Assert.True(gold[1] > gold[0]);
        Dq.RandomNumbers.Source = Random.Shared;
    }

    /// If the game is closed during a rebirth, it waits for the response first.
    [Fact]
    public void A_rebirth_resets_stage_level_and_gold()
    {
        UserData.MasterValue.Level = 250;
        _fake.Respond = _ => CreateResponse(StageChangeType.Rebirth, 1);
        Post(E.Rebirth.GetFromPool(E.Rebirth.Type.Request, RebirthType.Normal));
        Assert.True(G.IsRebirth);
        // The request is still open here. The backup must not be sent yet, and the order of the
        // kinds below shows that it follows the answer.
        GameManager.ExitGame();
        Assert.DoesNotContain(P.Packet.GameBackUp, _fake.Kinds);
        Settle(5);
        // Stage, area, hero level and gold are reset, but the level of the gold storage, 3, comes
        // from the response. The amount shown is the 7 that were added, not the total of 77.
        Assert.Equal(
            (1, 1, 1, 0L, 3, 7),
            (MapRecord.CurrentStage, MapRecord.CurrentArea, UserData.MasterValue.Level, StorageRecord.Gold, StorageRecord.GoldStorageLevel,
                UI.G.RebirthVenusAmount));
        Assert.False(G.IsRebirth);
        Assert.Equal([P.Packet.StageChange_v2, P.Packet.GameBackUp], _fake.Kinds);
        Assert.NotNull(_fake.Sent[0].Req["ClientSaveData"]);
    }

    /// The response contains the records as they were at the time of the request.
    [Fact]
    public void Crew_and_costumes_changed_during_a_rebirth_request_are_kept()
    {
        var (hero, guardians) = (UserData.MasterValue, UserData.GuardiansValue);
        hero.Level = 250;
        guardians.SetLevel(GuardianType.Aru, 90);
        // The changes are made while the answer is being created, which is after the request was
        // sent and before the response is applied.
        _fake.Respond = _ =>
        {
            var response = Dq.Json.ToObject<P.StageChange_v2.Res>(CreateResponse(StageChangeType.Rebirth, 1));
            // These records lack the new crew and costumes. Copying them as a whole would erase
            // the changes, yet the owned costume, 11, must be taken over from them.
            response.AllUd = new() { Master = new() { HaveCostume1 = 11 }, Guardians = new() };
            (hero.EquipCostume, hero.GuardianCrew1) = (1, GuardianType.Aru);
            guardians.SetEquipCostume(GuardianType.Aru, 2);
            return Dq.Json.ToJson(response);
        };
        Post(E.Rebirth.GetFromPool(E.Rebirth.Type.Request, RebirthType.Normal));
        Settle(5);
        Assert.Equal((1, 11, 1, GuardianType.Aru), (hero.Level, hero.HaveCostume1, hero.EquipCostume, hero.GuardianCrew1));
        // The level drops from 90 to 1 like in any rebirth, but the costume put on in the meantime
        // stays.
        Assert.Equal((1, 2), (guardians.GetLevel(GuardianType.Aru), guardians.GetEquipCostume(GuardianType.Aru)));
    }

    /// The warp may have started while the player was asked for a confirmation.
    [Fact]
    public void A_rebirth_ends_a_warp()
    {
        _fake.Respond = static _ => CreateResponse(StageChangeType.Warp, 501);
        Kill();
        Settle(12);
        // Makes sure that there is a warp to end. Otherwise the last assertion would hold without
        // testing anything.
        Assert.True(S.Map.IsWarpMode);
        UserData.MasterValue.Level = 250;
        _fake.Respond = static _ => CreateResponse(StageChangeType.Rebirth, 1);
        Post(E.Rebirth.GetFromPool(E.Rebirth.Type.Request, RebirthType.Normal));
        Settle(5);
        Assert.Equal((1, false), (MapRecord.CurrentStage, S.Map.IsWarpMode));
    }
}
