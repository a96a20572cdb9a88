using Gallery;
using ForemostUI;
using LocalServer;
using T.Guardian;
using Wandlight.Layout;
using Xunit;
using Anim = UI.AnimationType;
using Make = UI.AlchemyMakeType;
using Signs = Wandlight.Layout.Art;
using Popup = E.WindowType;

namespace Checks.Popups;

/// The windows, the managers and a real server: what a press brings is the same on both sides.
public sealed class RealServerChecks : PlayWithScreens
{
    const GuardianType Friend = (GuardianType)5;

    readonly Host _host;
    readonly LocalServer.Account _me;

    static T.Ud.Guardians Guardians => UserData.GuardiansValue;
    static T.Ud.Server Profile => UserData.ServerValue;

    public RealServerChecks()
    {
        (_host, _me) = (new(Folder, new()), Accounts.Everything());
        (C.DQServer.Url, Web.Transport) = (_host.Address, _usual);
        foreach (var record in _me.Records) record.Assign(T.DqData.Get(record.GetKind())!, T.Dq.AssignPolicy.Full);
        _host.Server.Know(_me);
    }

    protected override void Prepare()
    {
        var me = Accounts.Everything();
        foreach (var record in me.Records) T.DqData.Get(record.GetKind())!.Assign(record, T.Dq.AssignPolicy.Full);
        (G.UserId, G.Token) = (me.Id, me.Profile.AccessToken!);
    }

    public override void Dispose()
    {
        _host.Dispose();
        base.Dispose();
    }

    static void Settle()
    {
        static int Waiting() => Server.GetPacketInfoCount(Server.PacketState.InQueue) + Server.GetPacketInfoCount(Server.PacketState.ReadyToSend) + Server.GetPacketInfoCount(Server.PacketState.Sending);
        for (var i = 0; i < 3000 && (Waiting() > 0 || i < 12); i++)
        {
            Headless.Run(1, .05);
            if (Waiting() > 0) Thread.Sleep(1);
        }
    }

    /// Opens a window, presses a button, and looks whether this has changed.
    void Do(Popup window, string word, Func<long> value, Action? prepare = null)
    {
        UI.G.FocusUnitId = UnitOf((int)Friend);
        prepare?.Invoke();
        Open(window);
        foreach (var picker in Scenes.GetAll<AmountPicker>().Where(static p => p.Active)) picker.Value = 7;
        var before = value();
        Press(word);
        Settle();
        Assert.True(value() != before, $"{window} {word}: still {before}; told {string.Join(' ', _told)}; {string.Join('\n', Headless.Errors)}");
        Api.Popup.CloseAll();
        Headless.Run(6);
    }

    [Fact]
    public void What_the_windows_bring_is_the_same_on_both_sides()
    {
        Do(Popup.RebirthPotionWindow, "Use", static () => Guardians.GetMagicStoneId(Friend), static () => UI.G.FocusConvertType = E.ConvertType.Cristal);
        Do(Popup.RelicAnimWindow, "Engrave +1", static () => Api.Id.EquipIdToEngrave(Guardians.GetMagicStoneId(Friend)), static () => UI.G.FocusAnimationType = Anim.Engrave);
        Do(Popup.RelicAnimWindow, "Engrave", static () => Profile.Rune, static () => UI.G.FocusAnimationType = Anim.Engrave);
        Do(Popup.RelicAnimWindow, "Enhancement", static () => Guardians.GetSealedStoneId(Friend), static () => UI.G.FocusAnimationType = Anim.SealedUpgrade);
        Do(Popup.TranscendenceWindow, "Transcend", static () => Guardians.GetTranscendenceGrade(Friend), static () => UI.G.FocusUnitUpgradeType = UI.UnitUpgradeType.GuardianTrans);
        Do(Popup.TranscendenceWindow, "Promote", static () => (long)Guardians.GetScale(Friend), static () => UI.G.FocusUnitUpgradeType = UI.UnitUpgradeType.GuardianPromo);
        Do(Popup.RebirthPotionWindow, "Use", static () => Guardians.GetRebirthExp(Friend) + 100_000L * Guardians.GetRebirthLevel(Friend), static () => UI.G.FocusConvertType = E.ConvertType.Yggdrasil);
        Do(Popup.RelicUpgradeWindow, "Level up", static () => UserData.RelicsValue.Level4, static () => (UI.G.FocusUpgradeType, UI.G.FocusRelicType) = (UI.UpgradeType.Relic, (T.Relic.RelicType)4));
        Do(Popup.SelectUpgradeWindow, "Enhancement", static () => Profile.Rune, static () => (UI.G.FocusItemUpgradeType, UI.G.FocusCostume) = (UI.ItemUpgradeType.Costume, 2));
        Do(Popup.ConversionGageWindow, "Exchange", static () => UserData.StorageValue.Fruit, static () => UI.G.FocusConvertType = E.ConvertType.Yggdrasil);
        Do(Popup.MakeAlchemyWindow, "Make", static () => Api.Query.Storage.GetGameData()!.SealedInventoryCount, static () => UI.G.FocusMakeType = Make.NormalSealedStone);
        Do(Popup.MakeAlchemyWindow, "Make", static () => Dq.Ask.SkillStorage.GetInventoryCount(UserData.SkillStorageValue), static () => (UI.G.FocusMakeType, UI.G.FocusEquipId) = (Make.NormalSkillStone, Api.Id.ToId((T.SkillStorage.SkillType)3, 1, false)));
        Do(Popup.InventoryUpgradeWindow, "Buy", static () => Purse.CurrentInventorySize);

        Assert.Empty(Guardians.GetChangeDatas(_me.Guardians));
        Assert.Empty(UserData.RelicsValue.GetChangeDatas(_me.Relics));
        Assert.Empty(UserData.SkillStorageValue.GetChangeDatas(_me.Party));
        Assert.DoesNotContain(Purse.GetChangeDatas(_me.Storage), static change => change.Key != "AllRuby");
        Assert.DoesNotContain(Profile.GetChangeDatas(_me.Profile), static change => change.Key != nameof(T.Ud.Server.DailyMissionReset));
    }

    [Fact]
    public void A_stone_goes_from_the_bag_to_the_guardian_and_back()
    {
        UI.G.FocusUnitId = UnitOf((int)Friend);
        Open(Popup.GuardianInfoWindow);
        Headless.Run(20);
        Press("Magic stone");
        var worn = Guardians.GetMagicStoneId(Friend);
        // Legendary ones are locked while they are worn.
        foreach (var word in new[] { "", "Take off", "Equip" })
        {
            if (word == "") Headless.Tap(Scenes.GetAll<Image>().First(static i => i.Active && i.Picture == Signs.Lock && i.Object.GetAbove<GuardianEquipItem>() is not null).Middle);
            else Press(word);
            Settle();
            Assert.NotEqual(worn, Guardians.GetMagicStoneId(Friend));
            worn = Guardians.GetMagicStoneId(Friend);
            Assert.Equal(worn, _me.Guardians.GetMagicStoneId(Friend));
        }
        Assert.DoesNotContain(Purse.GetChangeDatas(_me.Storage), static change => change.Key != "AllRuby");
    }
}
