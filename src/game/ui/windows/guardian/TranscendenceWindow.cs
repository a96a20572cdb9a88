/*
 * Shows what a transcendence or a promotion costs and changes, and sends the request on
 * confirmation. OpenWinodw picks one of three Show methods by UI.G.FocusUnitUpgradeType. Each sets
 * _amount and the texts, then passes the levels and whether the player can pay to Show. OKBtn
 * reads the same kind again, so it must stay unchanged while the window is open.
 */
using T.Guardian;
using T.Lang.UI;
using T.SubId;
using Kind = UI.UnitUpgradeType;
using Request = E.RequestGuardianUpgrade;

namespace ForemostUI;

/// Raises the maximum level of a guardian or a servant for potions, or promotes a guardian for rubies.
public sealed partial class TranscendenceWindow : PopupWindow
{
    Image _frame, _icon;
    Paragraph _message, _detail;
    Label _beforeLevel, _afterLevel, _price, _action;
    Image[] _priceIcons;
    Button _buyBtn;

    Gd.Guardian.Guardian? _data;
    int _sData, _amount;
    bool _btnClick;

    static T.Ud.Server Account => UserData.ServerValue;

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        var kind = UI.G.FocusUnitUpgradeType;
        // A servant has no guardian data, so the search is skipped for it. If the search finds
        // nothing, the guardian from before is kept.
        if (kind != Kind.ServantTrans) _data = FocusedGuardian.Find() ?? _data;
        if (kind == Kind.ServantTrans) ShowServant();
        else if (_data is { } guardian)
        {
            Utl.Resource.Icon.Guardian.Set(guardian, _icon, _frame, null);
            if (kind == Kind.GuardianTrans) ShowTranscendence(guardian);
            if (kind == Kind.GuardianPromo) ShowPromotion(guardian);
        }
        // The kind's number doubles as the index of its coin, so exactly the matching currency is
        // visible.
        for (var i = 0; i < _priceIcons.Length; i++) _priceIcons[i].Shown = i == (int)kind;
        _action.Text = Say(kind == Kind.GuardianPromo ? Common.Promote : Common.Transcend);
        _btnClick = false;
    }

    void ShowTranscendence(Gd.Guardian.Guardian guardian)
    {
        var (grade, table) = (guardian.TranscendenceGrade, DataBase.Instance!.GuardiansValue);
        // The first transcendence is priced by a count that HaveOverGradeCount takes from the
        // player's guardians, with Platinum as the grade. Later ones are priced by the grade
        // already reached.
        _amount = grade == 0
            ? table.TranscendencePrices[Dq.Ask.Guardian.HaveOverGradeCount(UserData.GuardiansValue, Grade.Platinum)]
            : table.AdvancementPrices[grade];
        _message.Text = Say(Common.TranscendGuardianWithPotions).With(Account.TranscendenceStone);
        _detail.Text = Say(Common.MaximumRebirthLevelRises).With(Dq.Ask.Guardian.MaxRebirthLevel(grade + 1));
        Show(guardian.RebirthLevel, guardian.RebirthLevel + 1, C.Ui.Pink, Account.TranscendenceStone >= _amount);
    }

    void ShowPromotion(Gd.Guardian.Guardian guardian)
    {
        // Stops at the last entry of the level table. With a table of 5 entries, scale 3 leads to
        // 4, and scale 4 stays at 4 instead of reading past the end.
        var next = Math.Min((int)guardian.Scale + 1, C.Guardian.MaxGuardianLevel.Length - 1);
        _amount = C.Guardian.PromotionPrice;
        _message.Text = Say(Common.PromoteGuardianWithRubies).With(Say(LangGuardian.Name, (int)guardian.Type));
        _detail.Text = Say(Common.PromotionBonus).With(Say(LangGuardian.Scale, next));
        var canPay = Api.Query.Storage.GetGameData()?.CanChangeRuby(-_amount) == true;
        Show(guardian.MaxLevel, C.Guardian.MaxGuardianLevel[next], Colours.Ink, canPay);
    }

    void ShowServant()
    {
        _sData = UI.G.FocusUnitId;
        _amount = 1;
        var potions = Dq.Ask.User.GetBaldrPotion(Account);
        Dq.Game.F.SetServantIcon(_sData, isAwake: true, _icon, _frame);
        _message.Text = Say(Common.TranscendServantWithPotions).With(potions);
        _detail.Text = Say(Common.MaximumServantLevelRises).With(C.Adventure.MaxServantLevel);
        Show(C.Adventure.BaseMaxServantLevel, C.Adventure.MaxServantLevel, C.Ui.Pink, potions >= _amount);
    }

    /// <summary>
    /// Takes the price from _amount, so callers must set that field first.
    /// </summary>
    void Show(int before, int after, Colour colour, bool enable)
    {
        _beforeLevel.Text = Text.Verbatim(C.Ui.LevelFormat2).With(before);
        _afterLevel.Text = Text.Verbatim(C.Ui.LevelFormat2).With(after);
        _price.Text = Text.Number(_amount);
        _detail.Tint(colour);
        _buyBtn.Dimmed = !enable;
    }

    protected override void OKBtn()
    {
        if (_buyBtn.Dimmed) Api.Popup.Click(isEnabled: false);
        // _btnClick stays set until the window opens again, so a second tap cannot send the
        // request twice.
        if (_buyBtn.Dimmed || _btnClick) return;
        _btnClick = true;
        if (UI.G.FocusUnitUpgradeType == Kind.ServantTrans)
            Api.Events.AddEvent(E.GetOrUpgradeServant.GetFromPool(E.GetOrUpgradeServant.EventType.Transcendence, _sData));
        else if (_data is { } guardian)
        {
            var isPromotion = UI.G.FocusUnitUpgradeType == Kind.GuardianPromo;
            var request = isPromotion ? Request.RequestKind.Promotion : Request.RequestKind.Transcendence;
            // The amount shown to the player goes along with the request. The request for a
            // servant carries only its id.
            Api.Events.AddEvent(Request.GetFromPool(request, guardian.Type, _amount));
        }
        CloseBtn();
    }
}
