/*
 * Puts the player's data and the battle into the state that a lesson needs, and answers the
 * requests that the game sends during a test. StartLesson runs the function that s_lessons names
 * for a lesson before it opens the window and asks for the lesson. UserData is shared and outlives
 * a call, so old values are cleared as well as new ones set. The constructor hands GetResponse to
 * the fake server, and its answers assume the inventories laid out here.
 */
namespace Checks.Lessons;

// The state that each lesson needs, and the responses of the server.
partial class LessonChecks
{
    /// <summary>
    /// Marks an empty stone slot. GetResponse compares the worn stone with it, so a cleared slot
    /// has to hold this id and not 0.
    /// </summary>
    static readonly int s_nothing = C.Storage.gNotHasEquipment.Id();

    /// The vault is large enough for every price.
    static void RemoveGold()
    {
        UserData.StorageValue.Gold = 0;
        UserData.StorageValue.GoldStorageLevel = Api.Query.Storage.GetGameData()!.Db.GoldStorage.Count - 1;
    }

    static void RemoveGoldAndParty()
    {
        RemoveGold();
        RemoveParty();
    }

    static void StartBossFight()
    {
        if (Api.Query.Stage.IsBossRegion) return;
        // A move that is still under way has to end before the area is set by hand and the next
        // move is requested.
        RunUntil(static () => !Api.Query.Map.IsStageOrAreaMoving, "the stage change does not end");
        UserData.MapValue.CurrentArea = 10;
        Api.Events.AddEvent(E.ForceAreaMoveRequest.GetFromPool(E.ForceAreaMoveRequest.RequestKind.ChallengeBoss, true));
        // Waits for the end of the move too, because Enemy is used right after it.
        RunUntil(static () => Api.Query.Stage.IsBossRegion && !Api.Query.Map.IsStageOrAreaMoving, "no boss appears");
        // The boss survives until the player has read the text.
        S.Map.Instance.Enemy!.Hp = long.MaxValue / 2;
    }

    /// Starts the boss fight of this stage and gives up.
    static void GiveUpBossFight()
    {
        StartBossFight();
        Api.Events.AddEvent(E.ForceAreaMoveRequest.GetFromPool(E.ForceAreaMoveRequest.RequestKind.GiveUpBossClear, false));
        RunUntil(static () => !Api.Query.Stage.IsBossRegion && View.Find("Tuto_ChallengeBtn") is not null, "the button does not appear");
    }

    static void SelectRelic() => UI.G.FocusRelicType = (T.Relic.RelicType)1;

    /// Waits for the shooting star, which appears every few minutes.
    static void WaitForStar()
    {
        // Steps of .25 let MaxSteps steps add up to 375. RunUntil would advance by the default
        // step.
        for (var i = 0; i < MaxSteps && View.Find("Tuto_ShootingStar") is null; i++) Headless.Run(1, .25);
        Headless.Run(60);
    }

    static void GiveMagicStone()
    {
        for (var g = 1; g <= 40; g++) UserData.GuardiansValue.SetMagicStoneId(g, s_nothing);
        // The stone lies in slot 0, because GetResponse empties InventoryIndex 0 when it is put
        // on.
        for (var i = 0; i < 100; i++)
            UserData.StorageValue.SetInventory(i, i == 0 ? Api.Id.ToId(T.Storage.Equip.일반마석, 10, false, 0) : s_nothing);
        Api.Query.Storage.GetGameData()!.SortInventory();
    }

    static void GiveSealedStone()
    {
        for (var g = 1; g <= 40; g++) UserData.GuardiansValue.SetSealedStoneId((T.Guardian.GuardianType)g, s_nothing);
        for (var i = 0; i < C.Storage.SealedInventorySize; i++)
            UserData.StorageValue.SetSealedInventory(i, i == 0 ? Api.Id.ToId(C.Storage.SealedStoneType[0], 1, false) : s_nothing);
        Api.Query.Storage.GetGameData()!.SortInventory();
    }

    static void GiveSkillStone()
    {
        // With nothing worn, GetResponse refuses to take a stone off until one has been put on.
        for (var i = 0; i < C.SkillStorage.MaxPartyMember; i++) UserData.SkillStorageValue.SetEquipSkillStone(i, s_nothing);
        for (var i = 0; i < C.SkillStorage.InventorySize; i++)
            UserData.SkillStorageValue.SetInventory(i, i == 0 ? Api.Id.ToId(T.SkillStorage.SkillType.DPS, 1, false) : s_nothing);
        S.SkillStorage.Instance.GameData!.SortInventory();
    }

    static void RemoveCrew()
    {
        for (var i = 0; i < C.Master.EndGuardianCrews; i++) UserData.MasterValue.SetGuardianCrew(i, 0);
    }

    static void RemoveParty()
    {
        for (var i = 0; i < C.SkillStorage.MaxPartyMember; i++) UserData.SkillStorageValue.SetPartyMember(i, 0);
    }

    /// Returns the response that the server would normally send.
    string GetResponse(P.Packet kind)
    {
        // The request to answer is the last one recorded, so it has to be in Sent before this is
        // called.
        var req = _fake.Sent[^1].Req;
        // The first match wins, so the refusal has to stand before the general case of
        // UpdateSkillStone. There, taking off puts the worn stone into slot 0, and putting on
        // empties that slot. In the progress, the shift comes before the bitwise or: progress 1
        // and index 3 give 1 | 8 = 9.
        return kind switch
        {
            P.Packet.TutorialProgress =>
                $$"""{ "ServerUd": { "TutorialProgress": {{UserData.ServerValue.TutorialProgress | 1 << (int)req["TutorialIndex"]!}} } }""",
            P.Packet.StageChange_v2 => Dq.Json.ToJson(new P.StageChange_v2.Res
            {
                MapCurrentStage = UserData.MapValue.CurrentStage + 1, MapCurrentArea = 1, MapGuardianBoss = UserData.MapValue.GuardianBoss,
            }),
            P.Packet.UpdateMagicStone => Dq.Json.ToJson(new P.UpdateMagicStone.Res { InventoryIndex = 0, MagicStoneId = s_nothing }),
            // The second of two quick presses: the stone is already off.
            P.Packet.UpdateSkillStone when IsUnequip() && GetWornStone() == s_nothing => Refusal,
            P.Packet.UpdateSkillStone =>
                Dq.Json.ToJson(new P.UpdateSkillStone.Res { InventoryIndex = 0, SkillStoneId = IsUnequip() ? GetWornStone() : s_nothing }),
            _ => "{}",
        };

        bool IsUnequip() => (int)req["Type"]! == (int)P.UpdateSkillStone.UpdateType.UnEquip;
        static int GetWornStone() => UserData.SkillStorageValue.GetEquipSkillStone(UI.G.FocusPartyIndex);
    }
}
