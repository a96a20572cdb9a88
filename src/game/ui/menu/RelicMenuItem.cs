/*
 * Fills the row of one relic type with its level, effect, price, lock and either a level-up or an
 * enchant button. SetMenu reads the relic into _data and derives the row from it; the lock and
 * enchant handlers reuse _data, so they need a SetMenu that found the relic. The windows learn
 * which relic is meant from UI.G.FocusRelicType, which is set before they open.
 */
using T.Lang.UI;
using T.Relic;
using T.SubId;
using Kind = P.UpdateRelic.UpdateKind;

namespace MainUI;

/// A relic that the player owns. At its highest level it can be enchanted, which allows more levels. A locked relic cannot be
/// enchanted.
public sealed class RelicMenuItem(RelicType type) : MenuWindowItem
{
    Image _lock;
    Button _rebirthBtn;
    double _value = -1;
    Gd.Relic.Relic? _data;

    static T.Ud.Relics Ud => UserData.RelicsValue;

    bool IsMaster => type == RelicType.MasterRelic;

    public override bool IsListed => Dq.Ask.Relic.IsOpen(Ud, (int)type);

    protected override Element[] Marks() =>
        [.. base.Marks(), Slot(LockClick, [_lock = Image().Square(Sizes.Sign)]).At(Spot.TopLeft, -4, -4)];

    protected override Element Buttons() => Layers([
        base.Buttons(),
        _rebirthBtn = Button(RebirthBtnClick, [Small(Say(Common.EnchantRelic)), Small(Say(Common.최고_레벨)).As(Styles.Badge)])
            .Wide(Sizes.Buy).Tall(Sizes.Portrait).Hidden(),
    ]);

    protected override void OnCreate()
    {
        _currency.Picture = Art.Venus;
        _nameText.Text = Say(LangRelic.Name, (int)type);
        _image.Picture = R.UI.Sprite(Utl.Resource.Icon.Relic.Get(type));
        _image.Named("Tuto_Relic_Info");
        _button.Named("Tuto_Relic_LevelUp");
    }

    protected override void SetMenu()
    {
        // _data is assigned before the test, so after this early return it may be null or a relic
        // that is not open, and the rest of the row is left as it was.
        if ((_data = Api.Query.Relic.GetRelic(type)) is not { IsOpen: true } data) return;
        var isMax = data.IsMaxLevel(data.Level);
        // Example: if NonRebirthMaxLevel is 10, an enchanted relic is Rare at level 10 and Legend
        // at level 11.
        _image.Rarity = IsMaster ? Rarity.Myth
            : !data.IsRebirth ? Rarity.Common
            : data.Level > data.Db.NonRebirthMaxLevel ? Rarity.Legend
            : Rarity.Rare;
        (_lock.Picture, _lock.Alpha) = data.IsLock ? (Art.Lock, 1) : (Art.Unlock, .5f);
        SetLevel(data.Level);
        if (SetIfChanged(ref _value, data.Value))
            _infoText.Text = Say(LangRelic.Explain, Dq.Game.F.GetRelicRow(LangRelic.Explain, type)).With(_value);
        var price = Dq.Ask.Relic.UpgradeVenus(Ud, (int)type);
        SetButton(Say(Common.LevelUp), price, CanPayVenus(price), isMax);
        // Both buttons lie in the same layers, so just one of them may be shown. A relic at its
        // highest level that is already enchanted, or is the master relic, keeps the ordinary
        // button.
        _rebirthBtn.Shown = isMax && !IsMaster && !data.IsRebirth;
        _button.Shown = !_rebirthBtn.Shown;
    }

    protected override void ButtonClick()
    {
        if (!PlayClickSound(_interactable)) return;
        UI.G.FocusUpgradeType = UI.UpgradeType.Relic;
        UI.G.FocusRelicType = type;
        Api.Popup.Open(E.WindowType.RelicUpgradeWindow, hideOthers: true);
    }

    protected override bool CanClickRow => !IsMaster;
    protected override void MenuClick() => Open(E.WindowType.RelicWindow);

    void Open(E.WindowType window)
    {
        if (IsMaster) return;
        PlayClickSound(true);
        UI.G.FocusRelicType = type;
        Api.Popup.Open(window);
    }

    void LockClick()
    {
        PlayClickSound(true);
        // Requests the opposite of the state that SetMenu last read. The lock picture is not
        // touched here; SetMenu sets it from IsLock.
        Api.Events.AddEvent(E.RelicUpgradeRequest.GetFromPool(type, _data!.IsLock ? Kind.UnLock : Kind.Lock));
    }

    void RebirthBtnClick()
    {
        // Open plays the click sound itself, so only the locked branch, which does not reach Open,
        // plays it here.
        if (!_data!.IsLock)
        {
            Open(E.WindowType.RelicEnchantWindow);
            return;
        }
        PlayClickSound(true);
        Api.Popup.ShowDialog(E.ConfirmPopupType.RelicIsLock);
    }
}
