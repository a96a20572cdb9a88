/*
 * Answers the presses in the guardian window. Paging, the tabs and transcendence wait until
 * _loadComplete is true, which also guarantees that _data is not null there. A press that opens
 * another window first stores its subject or purpose in UI.G, since the window is opened by its
 * type alone. OnUpgradeSelected is reached through an event instead and checks _data itself.
 */
using T.Guardian;
using T.Storage;
using Confirm = E.ConfirmPopupType;
using Kind = UI.MagicStoneUpgradeType;
using Window = E.WindowType;

namespace ForemostUI;

partial class GuardianInfoWindow
{
    /// Returns the next guardian that the player owns. step is 1 or -1.
    static GuardianType GetNextOwnedGuardian(GuardianType from, int step)
    {
        const int count = (int)GuardianType.End;
        var next = from;
        // Adding count keeps the remainder from going negative: from 0 with step -1, the result is
        // count - 1. The loop also stops when it is back at from, so a player with no other open
        // guardian gets the same one again.
        do next = (GuardianType)(((int)next + step + count) % count);
        while (next != from && Api.Query.Guardian.GetGameData(next) is not { IsOpen: true });
        return next;
    }

    void ShowNext(int step)
    {
        if (!_loadComplete) return;
        Api.Popup.Click();
        ShowGuardian(Api.Query.Guardian.GetGameData(GetNextOwnedGuardian(_data!.Type, step)));
    }

    void LeftBtn() => ShowNext(-1);
    void RightBtn() => ShowNext(1);

    void MenuBtnClick(int index)
    {
        Api.Popup.Click(_loadComplete);
        if (!_loadComplete) return;
        ShowPanel(index, _menuBtns);
        if (_panels[index] is InventoryPanel { IsSealed: false }) ResetSort();
        if (_panels[index] is InventoryPanel { IsSealed: true }) Api.Events.AddEvent(E.TutorialAction.GetFromPool(26, 2));
    }

    void TranscendenceBtnClick()
    {
        Api.Popup.Click(_loadComplete);
        if (!_loadComplete) return;
        // Both conditions must be met. A Gold guardian who is one level short of MaxRebirthLevel
        // still gets the dialog.
        if (_data!.Rank < Grade.Gold || _data.RebirthLevel < C.Guardian.MaxRebirthLevel)
        {
            Api.Popup.ShowDialog(Confirm.CantTranscendence);
            return;
        }
        UI.G.FocusInfoType = UI.InformationType.Transcendence;
        Api.Popup.Open(Window.InfomationWindow);
    }

    void CostumeBtn()
    {
        Api.Popup.Click();
        UI.G.FocusCostume = _data!.EquipCostume();
        Api.Popup.Open(Window.CostumeWindow);
    }

    /// Opens the window that upgrades the guardian's stone, or shows why that is not possible.
    void OnUpgradeSelected(E.SelectMagicStoneUpgrade e)
    {
        if (_data is not { } guardian) return;
        Api.Id.FromId(guardian.MagicStoneId, out Equip equip, out var level, out _, out var engraved);
        switch (e.Kind)
        {
            case Kind.Reinforce:
                // RebirthPotionWindow reads this when it opens, and Cristal makes it spend
                // crystals on the stone instead of fruit on the rebirth level.
                UI.G.FocusConvertType = E.ConvertType.Cristal;
                var canReinforce = equip != 0 && level < Dq.Ask.Equip.MaxMagicStoneLevel(guardian.MagicStoneId);
                OpenOrShowMaxLevel(canReinforce, Window.RebirthPotionWindow);
                break;
            case Kind.Engrave when equip == Equip.일반마석: Api.Popup.ShowDialog(Confirm.CantEngraveNormalStone); break;
            case Kind.Engrave: OpenAnimation(UI.AnimationType.Engrave, engraved); break;
            case Kind.SealedUpgrade: OpenAnimation(UI.AnimationType.SealedUpgrade, Api.Id.SealedIdToLevel(guardian.SealedStoneId)); break;
        }

        static void OpenAnimation(UI.AnimationType kind, int level)
        {
            // The animation type is stored only if the window will open, so a refusal leaves the
            // previous one in place. A level equal to MaxEngrave is already refused.
            if (level < C.Item.MaxEngrave) UI.G.FocusAnimationType = kind;
            OpenOrShowMaxLevel(level < C.Item.MaxEngrave, Window.RelicAnimWindow);
        }

        static void OpenOrShowMaxLevel(bool canUpgrade, Window window)
        {
            if (canUpgrade) Api.Popup.Open(window);
            else Api.Popup.ShowDialog(Confirm.AlreadyMaxLevel);
        }
    }
}
