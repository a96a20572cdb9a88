using T.Map.Stage;
using Confirm = E.ConfirmPopupType;
using Raid = E.RaidAcceptRequest;
using Reprint = E.ReprintAcceptRequest;
using Warp = E.WarpEndRequest;

/// The battles that take the place of the usual one for a while: raids, warps and past seasons.
/// Api.Query.Stage.Special says which one runs.
/// The server sends the player into a warp; E.RaidAcceptRequest and E.ReprintAcceptRequest lead into the others.
/// S.Map takes him there and back, and tells of each step by the kinds below.
public static class SpecialBattles
{
    extension(SpecialBattle battle)
    {
        /// The champion stands there at once. To all other bosses a way leads.
        public bool IsDuel => battle is SpecialBattle.Raid or SpecialBattle.ServantRaid or SpecialBattle.Warp;

        /// It has nothing to do with the player's stages. A warp carries him on.
        public bool IsAway => battle is SpecialBattle.Raid or SpecialBattle.ServantRaid or SpecialBattle.Reprint;

        /// Asks the player before he gives up.
        public Confirm Question => battle switch
        {
            SpecialBattle.Raid or SpecialBattle.ServantRaid => Confirm.RaidQuit,
            SpecialBattle.Warp => Confirm.WarpQuit,
            SpecialBattle.Reprint => Confirm.ReprintQuit,
            _ => Confirm.None,
        };

        /// The wish to end it: he gives up, or his time is over. S.Map.Kill knows what a victory is.
        public E.Event End(bool timeIsOver) => battle switch
        {
            SpecialBattle.Raid => Raid.GetFromPool(timeIsOver ? Raid.RequestKind.EndRaid : Raid.RequestKind.GiveUpRaid),
            SpecialBattle.ServantRaid =>
                Raid.GetFromPool(timeIsOver ? Raid.RequestKind.EndServantRaid : Raid.RequestKind.GiveUpServantRaid),
            SpecialBattle.Warp => Warp.GetFromPool(timeIsOver ? Warp.RequestKind.FailedWarp : Warp.RequestKind.GiveUpWarp),
            SpecialBattle.Reprint => Reprint.GetFromPool(timeIsOver ? Reprint.RequestKind.EndReprint : Reprint.RequestKind.GiveUpReprint),
            _ => E.ForceAreaMoveRequest.GetFromPool(E.ForceAreaMoveRequest.RequestKind.GiveUpBossClear, timeIsOver),
        };
    }

    extension(Raid.RequestKind request)
    {
        /// What S.Map tells once it is granted. Both stand in the same order.
        public RemakeStageKind Step =>
            request <= Raid.RequestKind.ClearRaid
                ? RemakeStageKind.AcceptRaid + (int)request
                : RemakeStageKind.AcceptServantRaid + (request - Raid.RequestKind.AcceptServantRaid);
    }

    extension(RemakeStageKind kind)
    {
        /// The one that begins or ends with it. A warp that is won ends as every stage does, with Clear.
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

        public SpecialBattle Begins =>
            kind is RemakeStageKind.AcceptRaid or RemakeStageKind.AcceptServantRaid or RemakeStageKind.Warp or RemakeStageKind.AcceptReprint
                ? kind.Battle
                : SpecialBattle.None;
        public SpecialBattle Ends => kind.Begins == SpecialBattle.None ? kind.Battle : SpecialBattle.None;
    }

    extension(MoveAreaKind kind)
    {
        /// Where the next enemy stands.
        public SpecialBattle LeadsTo => kind switch
        {
            MoveAreaKind.AcceptRaid => SpecialBattle.Raid,
            MoveAreaKind.AcceptServantRaid => SpecialBattle.ServantRaid,
            MoveAreaKind.Warp => SpecialBattle.Warp,
            MoveAreaKind.AcceptReprint or MoveAreaKind.NextAreaReprint => SpecialBattle.Reprint,
            _ => SpecialBattle.None,
        };
    }
}
