/*
 * Holds one game object for each relic type and turns events for summoning, retiring and upgrading
 * into server requests. E.ReadyToPlay fills the list. UpdateRelic checks a change locally before
 * sending it, and Apply carries the response over to the rubies, venus, relic levels and windows.
 * Nothing is changed locally before the server has agreed.
 */
using T.Relic;
using static P.UpdateRelic;

namespace S;

/// Relics, which give permanent bonuses. The server chooses and stores them.
public sealed partial class RelicSystem : Manager<RelicSystem>
{
    /// Indexed by type. Empty until E.ReadyToPlay.
    readonly List<Gd.Relic.Relic> relics = new((int)RelicType.End);

    static T.Ud.Relics Ud => UserData.RelicsValue;

    public bool CanSummon
    {
        // The price rises with the count, so the next relic is priced: with 3 relics,
        // SummonPrice(4) must be affordable. The price is negated because CanChangeVenus takes a
        // change, not a cost.
        get
        {
            if (relics.Count == 0) return false;
            var open = Dq.Ask.Relic.HasCount(Ud, false);
            return open < Dq.Game.F.GetMaxRelicCount()
                && Storage.InstanceOrNull?.GameData is { } storage
                && storage.CanChangeVenus(-DataBase.Relic.SummonPrice(open + 1));
        }
    }

    /// <summary>
    /// Null before loading and for types out of range.
    /// </summary>
    public Gd.Relic.Relic? GetRelic(RelicType type) => (int)type >= 0 && (int)type < relics.Count ? relics[(int)type] : null;

    protected override void Listen(T.GameObjectEvents events) => events
        .Registe((E.ReadyToPlay _) => LoadGameData())
        .Registe((E.SummonRelicRequest e) => UpdateRelic(e.SummonOrRetire ? UpdateKind.RandomGet : UpdateKind.Return, (int)e.Relic))
        .Registe((E.RelicUpgradeRequest e) => UpdateRelic(e.UpdateKind, (int)e.Type));

    void LoadGameData()
    {
        // Without this, a second E.ReadyToPlay would append to the old objects, and GetRelic would
        // go on returning those.
        relics.Clear();
        // Added in the order of the enum, because GetRelic uses the type as the index.
        for (var type = RelicType.None; type < RelicType.End; type++) relics.Add(new(type));
        Api.Cash.Update(T.Cash.Type.Relic_Init);
    }

    void UpdateRelic(UpdateKind kind, int relicIndex)
    {
        var storage = UserData.StorageValue;
        // A change that is not possible ends here silently, without a request or a dialog.
        if (!Dq.Ask.Relic.CanUpdateRelic(Ud, kind, relicIndex, storage.GetAllRuby(), storage.Venus)) return;
        Server.Request(P.Packet.UpdateRelic, (kind, relicIndex), () => Req.GetFromPool(kind, relicIndex), response =>
        {
            if (Response.Check<Res>(response) is { } res) Apply(kind, res);
        });
    }

    void Apply(UpdateKind kind, Res res)
    {
        Response.SetRubies(T.Storage.ChangeRubyKind.RetireRelic, res.AddRuby, res.CurrentFreeRuby, res.CurrentPaidRuby);
        var reason = kind == UpdateKind.Return ? T.Storage.ChangeVenusKind.RetireRelic : T.Storage.ChangeVenusKind.UpgradeRelic;
        Dq.Ask.Storage.SetVenus(UserData.StorageValue, reason, res.CurrentVenus, res.AddVenus);
        // The level is stored only if neither value is -1. RelicId is used as the level here.
        if (res.RelicIndex != -1 && res.RelicId != -1) Ud.SetLevel(res.RelicIndex, res.RelicId);
        // Set before a window is opened below.
        var relic = UI.G.FocusRelicType = (RelicType)res.RelicIndex;
        if (kind == UpdateKind.RandomGet)
        {
            // Plays the sound for a found item.
            Api.Events.AddEvent(E.ProduceAnimState.GetFromPool(E.ProduceAnimState.Type.ItemBoxOpen));
            Api.Popup.Open(E.WindowType.RelicWindow);
        }
        if (kind == UpdateKind.Rebirth)
        {
            UI.G.FocusAnimationType = UI.AnimationType.Enchant;
            Api.Popup.Open(E.WindowType.RelicAnimWindow);
        }
        Api.Cash.Update(kind switch
        {
            UpdateKind.RandomGet => T.Cash.Type.Relic_Add,
            UpdateKind.Return => T.Cash.Type.Relic_Remove,
            UpdateKind.Rebirth => T.Cash.Type.Relic_Rebirth,
            _ => T.Cash.Type.Relic_Update,
        }, relic);
        // Comes last because the check reads the levels, which must already include this rebirth.
        if (kind == UpdateKind.Rebirth) UnlockMasterRelic();
    }

    static void UnlockMasterRelic()
    {
        if (!Dq.Ask.Relic.ShouldOpenMasterRelic(Ud)) return;
        // Level 1 is set directly in the user data; no request is sent from here.
        Dq.Ask.Relic.SetLevel(Ud, (int)RelicType.MasterRelic, 1);
        Api.Cash.Update(T.Cash.Type.Relic_Update, RelicType.MasterRelic);
    }
}
