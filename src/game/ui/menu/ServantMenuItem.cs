/*
 * Shows the servant at one place of the sorted list, with its grade, level, damage and the cost of
 * the next awakening. Servant is looked up on each use, so the row can show another servant after
 * a SortedServants event. Below Gold the button leads to the awakening dialog, from Gold on to the
 * transcendence window. The click handlers store the servant in UI.G before they open anything.
 */
using T.Guardian;
using T.Lang.UI;
using T.SubId;

namespace MainUI;

/// A servant. The button awakens the servant for a seed. After the last awakening, it needs a Baldr potion instead.
public sealed class ServantMenuItem(int place) : FighterMenuItem
{
    static T.Ud.Guardians Ud => UserData.GuardiansValue;

    /// <summary>
    /// 0 means that there is no sorted list yet; IsListed rejects it before it asks GetServantOpen.
    /// </summary>
    int Servant => S.GameSystem.Guardian.ServantSortList is { } order ? order[place] : 0;

    public override bool IsListed => Servant is > 0 and var servant && Ud.GetServantOpen(servant);

    protected override void OnCreate()
    {
        // Only the first row gets these names, as otherwise several rows would share them.
        if (place != 0) return;
        _image.Named("Tuto_Servant_Info");
        _button.Named("Tuto_Servant_Awake");
    }

    protected override void SetEventRegiste(T.GameObjectEvents events) =>
        events.Registe((E.SortedServants _) => MarkStale()).Registe((E.UpdateServerConnectUI _) => MarkStale());

    protected override void SetMenu()
    {
        var (servant, grade) = (Servant, Ud.GetServantGrade(Servant));
        Dq.Game.F.SetServantIcon(servant, isAwake: grade > Grade.Normal, _image);
        SetFrame(grade);
        _nameText.Text = Say(LangMBoss.Name, servant);
        SetLevel(Ud.GetServantLevel(servant));
        var guardians = DataBase.Instance!.GuardiansValue;
        SetServantDamage(Dq.Ask.Servant.Damage(guardians, UserData.MasterValue, Ud.GetServantLevel(servant), grade));
        var transcends = grade >= Grade.Gold;
        _currency.Picture = transcends ? Art.Juice : Art.Seed;
        var owned = transcends ? Dq.Ask.User.GetBaldrPotion(UserData.ServerValue) : UserData.ServerValue.ServantPotion;
        // The price is 1 of either currency. A Gold servant needs 1 Baldr potion; a Platinum one
        // is passed as complete, whatever the player owns.
        SetButton(Say(transcends ? Common.Transcend : Common.Awaken), 1, owned >= 1, grade == Grade.Platinum);
    }

    protected override void ButtonClick()
    {
        if (!PlayClickSound(_interactable)) return;
        UI.G.FocusUnitId = Servant;
        // This limit must match the one for transcends in SetMenu, or the button would show one
        // currency and open the window for the other.
        if (Ud.GetServantGrade(Servant) < Grade.Gold) Api.Popup.ShowDialog(E.ConfirmPopupType.ServantAwake);
        else
        {
            UI.G.FocusUnitUpgradeType = UI.UnitUpgradeType.ServantTrans;
            Api.Popup.Open(E.WindowType.TranscendenceWindow);
        }
    }

    protected override void MenuClick()
    {
        UI.G.FocusUnitId = Servant;
        UI.G.FocusInfoType = UI.InformationType.ServantInfo;
        PlayClickSound(true);
        Api.Popup.Open(E.WindowType.InfomationWindow);
    }
}
