/*
 * Sends the requests to upgrade a guardian's costume and to buy a lobby background, and writes the
 * answers into the user data. Both paths start from an event, send a pooled request and do the
 * rest in the response callback, which stops before changing anything if the response check yields
 * null. Index and info values of -1 mean that the response holds nothing new to store.
 */
using T.Guardian;
using T.Server;
using T.Storage;

namespace S;

/// Upgrades the guardians' costumes, and buys the backgrounds that belong to them.
public sealed partial class CostumeState : Manager<CostumeState>
{
    public Gd.CostumeState.CostumeState? GameData { get; private set; }

    static T.Ud.CostumeState Ud => UserData.CostumeStateValue;

    protected override void Listen(T.GameObjectEvents events) => events
        .Registe((E.ReadyToPlay _) => GameData = new())
        .Registe((E.BuyCostumeBg e) => BuyCostumeBg(e.BgId))
        .Registe((E.UpgradeCostume e) => UpgradeCostume(e.GuardianType, e.CostumeIndex, e.UpgradeKind));

    void UpgradeCostume(GuardianType type, int costumeIndex, int upgradeKind) =>
        Server.Request(P.Packet.UpgradeCostume, (type, costumeIndex, upgradeKind),
            () => P.UpgradeCostume.Req.GetFromPool(type, costumeIndex, upgradeKind), response =>
        {
            if (Response.Check<P.UpgradeCostume.Res>(response, Err.InvalidReqValue, Err.NotEnoughRuby) is not { } res) return;
            // Rubies are set before the test for -1, so the balance is updated even if the
            // response holds no costume info.
            Response.SetRubies(ChangeRubyKind.UpgradeCostume, res.AddRuby, res.CurrentFreeRuby, res.CurrentPaidRuby);
            if (res.CostumeInfo == -1 || res.InfoIndex == -1) return;
            Ud.SetCostumeInfo((int)type, res.InfoIndex, res.CostumeInfo);
            Api.Cash.Update(T.Cash.Type.CostumeState_Update, type, costumeIndex);
        });

    /// S.Master.Requests.cs uses the same kind of request to select a background. "buy" makes the keys different.
    void BuyCostumeBg(int bgId) => Server.Request(
        P.Packet.ChangeLobbyBg, ("buy", bgId), () => P.ChangeLobbyBg.Req.GetFromPool(bgId), response =>
    {
        if (Response.Check<P.ChangeLobbyBg.Res>(response) is not { } res) return;
        if (res.UnitIndex != -1 && res.bgInfo != -1)
        {
            Ud.SetCostumeBg(res.UnitIndex, res.bgInfo);
            // The costume within the id decides which list is reported as changed: costume 2 gives
            // SeasonCostume, costume 1 gives Guardian.
            var list = IsSeasonCostume(bgId) ? GameLobby.BgSelectType.SeasonCostume : GameLobby.BgSelectType.Guardian;
            Api.Events.AddEvent(E.ChangedHaveBg.GetFromPool(list));
        }
        // This also runs when the response has no background info, so new ruby amounts and packet
        // data are still taken over.
        Response.SetRubies(ChangeRubyKind.UseRubyAcceptRaid, res.AddRuby, res.CurrentFreeRuby, res.CurrentPaidRuby);
        Response.Refresh(res.Packet);
        Preferences.Flush();
    });

    /// Season costumes have the indexes from 2 on. 0 and 1 are the guardian's standard costumes.
    static bool IsSeasonCostume(int bgId)
    {
        Api.Id.FromId(bgId, out T.SubId.BgLoadResource _, out GuardianType _, out var costume);
        return costume > 1;
    }
}
