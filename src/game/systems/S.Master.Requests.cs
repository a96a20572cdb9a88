/*
 * Sends the hero's changes to the server and applies the answers. ListenForRequests connects each
 * event to a method, which calls Server.Request with a packet kind, a key, a function that creates
 * the packet, and a callback. The callbacks for stories, blessings, the magic stick and buffs stop
 * if Response.Check returns null, so a failure leaves the save as it was. Otherwise they store the
 * values from the response first and announce the change afterwards.
 */
using T.Master;
using T.Server;
using T.Storage;
using static E.UpgradeMagicStickRequest;

namespace S;

// Changes of the hero that need a request.
public sealed partial class Master
{
    /// <summary>
    /// Read anew at each use, so it follows the save that is loaded at that time.
    /// </summary>
    static T.Ud.Master Ud => UserData.MasterValue;

    /// <summary>
    /// A lobby background is sent only if the event asks for it and it differs from the current
    /// one.
    /// </summary>
    void ListenForRequests(T.GameObjectEvents events) => events
        .Registe((E.RewardStoryRequest e) => ReadStory(e.StoryType, e.StoryIndex))
        .Registe((E.UpgradeBlessingRequest e) => UpgradeBlessing(e.BType))
        .Registe((E.UpgradeMagicStickRequest e) => UpgradeMagicStick(e.UType, e.StepIndex))
        .Registe((E.ActiveBuff e) => BuyBuff(e.BType, e.AddHour))
        .Registe((E.ChangeLobbyBg e) => { if (e.Send && e.LobbyBgId != Ud.LobbyBg) ChangeLobbyBg(e.LobbyBgId); })
        .Registe((E.ChangeMainUnit e) => ChangeMainUnit(e.MainUnitId));

    static void ReadStory(T.Story.Type type, int index) =>
        Server.Request(P.Packet.ReadMainStory, (type, index), () => P.ReadMainStory.Req.GetFromPool(type, index), response =>
        {
            if (Response.Check<P.ReadMainStory.Res>(response, Err.InvalidReqValue) is not { } res) return;
            // In these responses, -1 stands for a value that must not be stored.
            if (res.RewardStory != -1) Ud.HaveCostume2 = res.RewardStory;
            // The balance comes from the response and is not added up here.
            Dq.Ask.Storage.SetFreeRuby(UserData.StorageValue, ChangeRubyKind.RewardStory, res.CurrentFreeRuby, res.AddRuby);
            Api.Cash.Update(T.Cash.Type.Master_StoryRead);
            Api.Events.AddEvent(E.RewardStory.GetFromPool(type, index));
            if (type == T.Story.Type.Main && index is 2 or 4 or 6 or 8) Api.NewIcon.Set(E.SetNewIcon.TargetType.AlbumStory);
        });

    static void UpgradeBlessing(BlessingKind kind) =>
        Server.Request(P.Packet.UpgradeBlessing, kind, () => P.UpgradeBlessing.Req.GetFromPool((int)kind), response =>
        {
            if (Response.Check<P.UpgradeBlessing.Res>(response, Err.InvalidReqValue, Err.NotEnoughVenus) is not { } res) return;
            // Index and level belong together, so neither may be -1.
            if (res.BlessingIndex != -1 && res.BlessingLevel != -1) Ud.SetBlessingLevel(res.BlessingIndex, res.BlessingLevel);
            Dq.Ask.Storage.SetVenus(UserData.StorageValue, ChangeVenusKind.UpgradeBlessing, res.CurrentVenus, res.AddVenus);
            Api.Cash.Update(T.Cash.Type.Master_BlessingUp, kind);
        });

    static void UpgradeMagicStick(UpgradeType type, int step)
    {
        // The step has no meaning for a level. With 0, all level requests get the same key and
        // packet, whatever the event contained.
        if (type == UpgradeType.LevelUp) step = 0;
        // The cast keeps the number, so both enums must number their members alike.
        Server.Request(P.Packet.UpgradeMagicStick, (type, step),
            () => P.UpgradeMagicStick.Req.GetFromPool((P.UpgradeMagicStick.UpgradeType)type, step), response =>
            {
                if (Response.Check<P.UpgradeMagicStick.Res>(response, Err.InvalidReqValue, Err.NotEnoughRuby) is not { } res) return;
                Response.SetRubies(ChangeRubyKind.UpgradeMagicStick, res.AddRuby, res.CurrentFreeRuby, res.CurrentPaidRuby);
                // Level, skill and selection are checked one by one, because a response may
                // contain only some of them.
                if (res.MagicStickLevel != -1)
                {
                    Dq.Ask.MagicStick.SetMagicStickLevel(Ud, res.MagicStickLevel);
                    Api.Cash.Update(T.Cash.Type.Master_MagicStickLevelUp);
                }
                if (res.MagicStickStep != -1)
                {
                    Ud.MagicStickSkill = res.MagicStickStep;
                    Api.Cash.Update(T.Cash.Type.Master_MagicStickSkillUp);
                }
                // This must stay the last of the three checks, since it skips all that follows.
                if (res.MagicStickSelect == -1) return;
                Dq.Ask.MagicStick.SetMagicStickSelect(Ud, res.MagicStickSelect);
                Api.Cash.Update(T.Cash.Type.Master_MagicStickSelect);
            });
    }

    /// CheckBuffs activates the buff.
    static void BuyBuff(BuffKind kind, int hours) =>
        Server.Request(P.Packet.ActiveBuff, (kind, hours), () => P.ActiveBuff.Req.GetFromPool(kind, hours), response =>
        {
            if (Response.Check<P.ActiveBuff.Res>(response, Err.InvalidReqValue, Err.NotEnoughRuby) is not { } res) return;
            Response.SetRubies(ChangeRubyKind.ActiveBuff, res.AddRuby, res.CurrentFreeRuby, res.CurrentPaidRuby);
            Api.Popup.ShowDialog(E.ConfirmPopupType.BuyBuffComplete);
        });

    // These two changes are applied even if the request fails. The server only shows them to other players.

    static void ChangeLobbyBg(int bg) => Server.Request(P.Packet.ChangeLobbyBg, bg, () => P.ChangeLobbyBg.Req.GetFromPool(bg), _ =>
    {
        // Stores the value that was requested, not one from the response.
        Ud.LobbyBg = bg;
        Response.Refresh(P.Packet.ChangeLobbyBg);
        Preferences.Flush();
    });

    static void ChangeMainUnit(int id)
    {
        // An unknown id is dropped before anything is sent or stored.
        if (!Api.Unit.IsValidId(id) || Api.Unit.GetById(id) is not { } unit) return;
        // Rank and rebirths are read from guardians only. For another unit the cast gives null,
        // and the server gets Normal and 0.
        var guardian = unit as Gd.Guardian.Guardian;
        var grade = guardian?.Rank ?? T.Guardian.Grade.Normal;
        var rebirth = guardian?.RebirthLevel ?? 0;
        Server.Request(P.Packet.ChangeMainUnit, id, () => P.ChangeMainUnit.Req.GetFromPool(id, grade, rebirth, unit.EquipCostume()), _ =>
        {
            // The title screen shows the main character before a save is loaded.
            Api.Disk.SetInt(C.Master.RepresentationKey, id);
            // Read again when the callback runs, so a costume changed in the meantime is the one
            // stored.
            Api.Disk.SetInt(C.Master.CostumeKey, unit.EquipCostume());
            Ud.MainUnit = id;
            Response.Refresh(P.Packet.ChangeMainUnit);
            Preferences.Flush();
        });
    }
}
