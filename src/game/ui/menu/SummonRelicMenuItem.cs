using T.Lang.UI;
using T.SubId;

namespace MainUI;

/// Summons a new relic for Venus, and shows the common bonus of all relics.
public sealed class SummonRelicMenuItem : MenuWindowItem
{
    int _openCount = -1, _bonus = -1;

    protected override Element MainPicture() => Image(Art.Relics).Square(Sizes.Portrait);

    protected override void OnCreate()
    {
        _currency.Picture = Art.Venus;
        _nameText.Text = Say(LangRelic.Name, 0);
        _button.Named("Tuto_Relic_Summon");
    }

    protected override void SetMenu()
    {
        // In the edition with fewer relics, a package or a save from another edition can bring one more.
        int count = Dq.Ask.Relic.HasCount(UserData.RelicsValue, false), max = Math.Max(count, Dq.Game.F.GetMaxRelicCount());
        if (SetIfChanged(ref _openCount, count)) _levelText.Text = Text.Verbatim($"{count}/{max}");
        if (SetIfChanged(ref _bonus, Dq.Ask.Relic.RelicBonus(UserData.RelicsValue, false)))
            _infoText.Text = Say(LangRelic.Explain, 0).With(_bonus);
        SetButton(Say(Common.Summon), count < max ? DataBase.Relic.SummonPrice(count + 1) : 0, Api.Query.Relic.CanSummon(), count >= max);
    }

    protected override void ButtonClick()
    {
        if (PlayClickSound(_interactable)) Api.Popup.ShowDialog(E.ConfirmPopupType.SummonRelic);
    }
}
