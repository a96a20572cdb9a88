/*
 * Prepares the window for the subject in UI.G.FocusItemUpgradeType and turns the chosen option
 * into an event. Magic stones get a plain choice of method, while costumes and awakenings share a
 * page with two offers, filled by ShowOption and SetIcons. A tap ends in one of the two
 * SelectUpgradeBtn overloads, which raises the event and closes the window. The subject is read
 * again at that moment, so it must not change while the window is open.
 */
using T.Lang.UI;
using T.Server;
using T.SubId;
using Kinds = E.RequestGuardianUpgrade.RequestKind;
using Request = E.RequestGuardianUpgrade;
using Subject = UI.ItemUpgradeType;

namespace ForemostUI;

/// Offers two ways to upgrade a magic stone or a costume, or to awaken a guardian.
public sealed partial class SelectUpgradeWindow : PopupWindow
{
    const int CostumePrice = C.CostumeState.UpgradeRuby, FullGage = C.Game.UseableAwakenGage;
    const string HighlightFormat = "<color=#E0DD00FF>{0}</color>";

    Element[] _objects;
    Button[] _btns;
    Image[] _materialIcons, _priceIcons;
    Label _title;
    Label[] _actions;

    /// 0 and 1 are used for magic stones. Then follow two names, two amounts and two prices.
    readonly Label[] _texts = new Label[8];

    static T.Ud.Server Account => UserData.ServerValue;

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        var subject = UI.G.FocusItemUpgradeType;
        _objects[0].Shown = subject == Subject.MagicStone;
        _objects[1].Shown = subject != Subject.MagicStone;
        switch (subject)
        {
            case Subject.MagicStone:
                _title.Text = Say(Common.마석);
                _texts[0].Text = MethodText(Common.Enhancement);
                _texts[1].Text = MethodText(Common.Engraving);
                break;
            case Subject.Costume: ShowCostume(); break;
            case Subject.NormalAwaken:
                // The numbers in brackets pick the two result pictures, and the last one picks the
                // icon of the gauge.
                ShowAwakening(Common.AwakenGage, Account.AwakenGage, C.Guardian.AnotherMomentum.NormalPrice, [8, 9], 1);
                break;
            case Subject.SpecialAwaken:
                ShowAwakening(Common.SummonGage, Account.SummonGage, C.Guardian.AnotherMomentum.SpecialPrice, [2, 9], 2);
                break;
        }
    }

    static Text MethodText(Common method)
    {
        // The colour is wrapped around the method alone, before it is put into the phrase with the
        // stone's name.
        var marked = Text.Verbatim(HighlightFormat).With(Say(method));
        return InBrackets(Say(Common.KindAndName).With(Say(Common.마석), marked));
    }

    void ShowCostume()
    {
        _title.Text = Say(Common.코스튬);
        // Both offers cost the same rubies on top of their own material, so this is checked once.
        // Without game data the comparison with true fails and both are dimmed.
        var canPay = Api.Query.Storage.GetGameData()?.CanChangeRuby(-CostumePrice) == true;
        Offer(0, Msg.룬, C.CostumeState.UpgradeRune, Account.Rune);
        Offer(1, Msg.별의_조각, C.CostumeState.UpgradeStarPiece, Account.StarDust);
        SetIcons([4, 5], Art.Ruby, Art.Ruby, Common.Enhance);

        void Offer(int option, Msg material, int needed, int owned) => ShowOption(
            option, Say(LangMessage.Name, (int)material), Say(CostumeState.RequiredCount).With(needed),
            Text.Number(CostumePrice), canPay && owned >= needed);
    }

    /// <summary>
    /// Option 0 is paid with a full gauge and shows 100 percent as its price. Option 1 is paid with
    /// AnotherMomentum and shows a number. SelectUpgradeBtn depends on this order.
    /// </summary>
    void ShowAwakening(Common gauge, int units, int price, int[] materials, int gaugeIcon)
    {
        _title.Text = Say(Common.각성);
        ShowOption(0, Say(gauge), default, Text.Verbatim(C.Ui.PercentFormat).With(100), units >= FullGage);
        ShowOption(1, Say(LangMessage.Name, (int)Msg.이계의_기운), default, Text.Number(price), Account.AnotherMomentum >= price);
        SetIcons(materials, Awake(gaugeIcon), Awake(3), Common.Awaken);

        static Picture? Awake(int icon) => R.UI.Sprite(GetSpriteAtExtend.UIPanelList__IconAwake, icon);
    }

    void ShowOption(int option, Text name, Text amount, Text price, bool enable)
    {
        // Each kind of text takes two neighbouring slots, so option 1 writes to 3, 5 and 7.
        _texts[2 + option].Text = name;
        _texts[4 + option].Text = amount;
        _texts[6 + option].Text = price;
        _btns[option].Dimmed = !enable;
    }

    /// <summary>
    /// The materials array must not hold more than two entries, since its indexes are also used for
    /// the two icons and labels.
    /// </summary>
    void SetIcons(int[] materials, Picture? price0, Picture? price1, Common action)
    {
        for (var i = 0; i < materials.Length; i++)
        {
            _materialIcons[i].Picture = R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__IconResult, materials[i]);
            _actions[i].Text = Say(action);
        }
        _priceIcons[0].Picture = price0;
        _priceIcons[1].Picture = price1;
    }

    void SelectUpgradeBtn(UI.MagicStoneUpgradeType kind)
    {
        Api.Events.AddEvent(E.SelectMagicStoneUpgrade.GetFromPool(kind));
        CloseBtn();
    }

    void SelectUpgradeBtn(int index)
    {
        // Dimmed offers still receive taps, so the check is made here, and the window stays open.
        if (_btns[index].Dimmed)
        {
            Api.Popup.Click(isEnabled: false);
            return;
        }
        // Only the special awakening uses this value. Option 0 spends the summon gauge and option
        // 1 AnotherMomentum, as ShowAwakening laid them out.
        var special = index == 0 ? Kinds.SpecialGuardianAwakenBySummonGage : Kinds.SpecialGuardianAwakenByAnotherMomentum;
        // For a normal awakening the index itself becomes the AwakenType, so the order of the
        // offers has to agree with that enum. The last case serves costumes, where the index tells
        // which material was chosen.
        Api.Events.AddEvent(UI.G.FocusItemUpgradeType switch
        {
            Subject.SpecialAwaken => Request.GetFromPool(special, UI.G.FocusSummonGuardian, 0),
            Subject.NormalAwaken => E.RankUpGuardianRequest.GetFromPool(0, (UI.AwakenType)index),
            _ => E.UpgradeCostume.GetFromPool((T.Guardian.GuardianType)Api.Id.IdToIndex(UI.G.FocusUnitId), UI.G.FocusCostume, index),
        });
        CloseBtn();
    }
}
