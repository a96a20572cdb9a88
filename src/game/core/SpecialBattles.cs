using T.Map.Stage;
using Confirm = E.ConfirmPopupType;
using Raid = E.RaidAcceptRequest;
using Reprint = E.ReprintAcceptRequest;
using Warp = E.WarpEndRequest;

/// Battles that replace the usual one for a while: raids, warps and past seasons. Api.Query.Stage.Special is the current one.
/// The server starts a warp, E.RaidAcceptRequest and E.ReprintAcceptRequest start the others. S.Map switches to the battle and back, and
/// reports each step with the enumerations below.
public static class SpecialBattles
{
    extension(SpecialBattle battle)
    {
        /// True if the battle begins with the boss. In all other battles, there are enemies before it.
        public bool StartsWithBoss => battle is SpecialBattle.Raid or SpecialBattle.ServantRaid or SpecialBattle.Warp;

        /// True if the battle does not change the player's stage. A warp does.
        public bool KeepsStage => battle is SpecialBattle.Raid or SpecialBattle.ServantRaid or SpecialBattle.Reprint;

        /// The dialog that opens before the player gives up.
        public Confirm QuitDialog => battle switch
        {
            SpecialBattle.Raid or SpecialBattle.ServantRaid => Confirm.RaidQuit,
            SpecialBattle.Warp => Confirm.WarpQuit,
            SpecialBattle.Reprint => Confirm.ReprintQuit,
            _ => Confirm.None,
        };

        /// Returns the request to end the battle, because the player gives up or the time is over. S.Map.Kill handles victories.
        public E.Event CreateEndRequest(bool isTimeOver) => battle switch
        {
            SpecialBattle.Raid => Raid.GetFromPool(isTimeOver ? Raid.RequestKind.EndRaid : Raid.RequestKind.GiveUpRaid),
            SpecialBattle.ServantRaid =>
                Raid.GetFromPool(isTimeOver ? Raid.RequestKind.EndServantRaid : Raid.RequestKind.GiveUpServantRaid),
            SpecialBattle.Warp => Warp.GetFromPool(isTimeOver ? Warp.RequestKind.FailedWarp : Warp.RequestKind.GiveUpWarp),
            SpecialBattle.Reprint => Reprint.GetFromPool(isTimeOver ? Reprint.RequestKind.EndReprint : Reprint.RequestKind.GiveUpReprint),
            _ => E.ForceAreaMoveRequest.GetFromPool(E.ForceAreaMoveRequest.RequestKind.GiveUpBossClear, isTimeOver),
        };
    }

    extension(Raid.RequestKind request)
    {
        /// The step that S.Map reports after the request. Both enumerations have the same order.
        public RemakeStageKind Step =>
            request <= Raid.RequestKind.ClearRaid
                ? RemakeStageKind.AcceptRaid + (int)request
                : RemakeStageKind.AcceptServantRaid + (request - Raid.RequestKind.AcceptServantRaid);
    }

    extension(RemakeStageKind kind)
    {
        /// The battle that begins or ends with this step. A warp that is won ends with Clear, like any stage.
        public SpecialBattle Battle => kind switch
        {
            RemakeStageKind.AcceptRaid or RemakeStageKind.GiveUpRaid
                or RemakeStageKind.EndRaid or RemakeStageKind.ClearRaid => SpecialBattle.Raid,
            RemakeStageKind.AcceptServantRaid or RemakeStageKind.GiveUpServantRaid
                or RemakeStageKind.EndServantRaid or RemakeStageKind.ClearServantRaid => SpecialBattle.ServantRaid,
            RemakeStageKind.Warp or RemakeStageKind.GiveUpWarp
                or RemakeStageKind.FailedWarp => SpecialBattle.Warp,
            RemakeStageKind.AcceptReprint or RemakeStageKind.GiveUpReprint
                or RemakeStageKind.EndReprint or RemakeStageKind.ClearReprint => SpecialBattle.Reprint,
            _ => SpecialBattle.None,
        };

        public SpecialBattle StartedBattle =>
            kind is RemakeStageKind.AcceptRaid or RemakeStageKind.AcceptServantRaid or RemakeStageKind.Warp or RemakeStageKind.AcceptReprint
                ? kind.Battle
                : SpecialBattle.None;
        public SpecialBattle EndedBattle => kind.StartedBattle == SpecialBattle.None ? kind.Battle : SpecialBattle.None;
    }

    extension(MoveAreaKind kind)
    {
        /// The battle in which the next enemy appears.
        public SpecialBattle NextBattle => kind switch
        {
            MoveAreaKind.AcceptRaid => SpecialBattle.Raid,
            MoveAreaKind.AcceptServantRaid => SpecialBattle.ServantRaid,
            MoveAreaKind.Warp => SpecialBattle.Warp,
            MoveAreaKind.AcceptReprint or MoveAreaKind.NextAreaReprint => SpecialBattle.Reprint,
            _ => SpecialBattle.None,
        };
    }
}
