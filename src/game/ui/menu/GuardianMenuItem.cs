using T.Cash;
using T.Guardian;
using T.Lang.UI;
using T.SubId;

namespace MainUI;

/// A guardian who can be hired, taught and raised. Three quick presses show how to raise ten levels at once.
public sealed partial class GuardianMenuItem : MenuWindowItem
{
    const int Ten = 10, PressesToTen = 3;
    const float SecondsBetween = 1, SecondsShown = 1.5f;

    readonly GuardianType _type;
    Portrait _portrait;
    Label _action, _mulPriceText;
    Button _mulBtn;

    int _clickCount;
    float _time;

    public GuardianMenuItem(GuardianType type) => _type = type;

    Gd.Guardian.Guardian? Data => Api.Query.Guardian.GetGameData(_type);

    protected override void SetEventRegiste(T.GameObjectEvents events) => events.Registe((E.UpdateCash e) =>
    {
        if (e.Category != Category.Guardian || e.GuardianType == _type) SetMenu();
    });

    protected override void SetMenu()
    {
        if (Data is not { } data) return;
        // Who has not joined yet stands at the end of the road, not in the list.
        Object.Shown = data.IsOpen;
        if (!data.IsOpen) return;
        _portrait.Picture = R.UI.Sprite(Utl.Resource.Icon.Guardian.GetId(data));
        _nameText.Text = Say(LangGuardian.Name, (int)_type);
        _levelText.Text = Say(Common.레벨).With(data.Level);
        _infoText.Text = Text.Number(data.DPS);
        _action.Text = Say(data.Level == 0 ? Common.Hire : data.IsSkillLevel(data.Level) ? Common.Learn : Common.LevelUp);
        (_priceText.Text, _mulPriceText.Text) = data.IsMaxLevel ? (Say(Common.최고_레벨), Say(Common.최고_레벨)) : (Text.Number(data.Price(data.Level, 1)), Text.Number(data.Price(data.Level, Ten)));
        if (data.Level == 0 || data.IsSkillLevel(data.Level)) ShowTen(false);
        SetButtonEnable();
    }

    protected override void SetButtonEnable()
    {
        if (Data is not { IsOpen: true } data || S.Storage.OrNull?.GameData is null) return;
        SetButtonState(data.CanUpgrade(1));
        _mulBtn.Dimmed = !data.CanUpgrade(Ten);
    }

    void ButtonClick()
    {
        if (!Clicked(_interactable)) return;
        Upgrade(1);
    }

    void MulButtonClick()
    {
        if (Clicked(!_mulBtn.Dimmed) && Data is { } data) Upgrade(data.GetAddLevelToLimitSkillLevel(data.Level, Ten));
    }

    void Upgrade(int levels)
    {
        Api.Events.AddEvent(E.GuardianUpgradeRequest.GetFromPool(_type, levels, false, 0));
        _time = 0;
        _clickCount++;
    }

    void ShowTen(bool view)
    {
        _mulBtn.Shown = view;
        _time = 0;
        if (!view) _clickCount = 0;
    }

    protected override void OnFrame()
    {
        if (_clickCount == 0) return;
        _time += Clock.Delta;
        if (_mulBtn.Shown)
        {
            if (_time > SecondsShown) ShowTen(false);
        }
        else if (_time >= SecondsBetween) ShowTen(false);
        else if (_clickCount >= PressesToTen && Data is { Level: > 0 } data && !data.IsSkillLevel(data.Level)) ShowTen(true);
    }
}
