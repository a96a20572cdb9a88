namespace MainUI;

/// A row with a second button, such as "x10", which appears after some quick presses. See ButtonPress.
public abstract class MultiUpgradeMenuItem : FighterMenuItem
{
    protected const int LevelsAtOnce = 10;

    protected Button _mulBtn;
    protected Label _mulPriceText;
    protected Element _lines;
    ButtonPress _press;
    long _mulPrice = -2;

    protected virtual Text MulAction => Text.Verbatim($"x{LevelsAtOnce}");

    protected override Element Lines() => Layers([
        _lines = FighterLines().KeepsRoom(),
        _mulBtn = Button(MulButtonClick, [[Label(MulAction), Price(Image(Art.Coin), _mulPriceText = Small())]])
            .Tall(Sizes.Portrait).Hidden(),
    ]).Grow();

    protected override void OnCreate()
    {
        _currency.Picture = Art.Coin;
        _button.Object.Add(_press = new ButtonPress(_button, () => CanUpgradeMore, ShowMulBtn));
    }

    protected abstract bool CanUpgradeMore { get; }

    void ShowMulBtn(bool view)
    {
        _mulBtn.Shown = view;
        _lines.Shown = !view;
    }

    protected void HideMulBtn() => _press.Hide();

    /// Counts a press. Returns false if it was the end of a long press, which must have no other effect.
    protected bool CountPress() => _press.CountPress();

    protected void SetMulPrice(long price, bool isMax, bool enable)
    {
        if (SetIfChanged(ref _mulPrice, isMax ? -1 : price)) _mulPriceText.Text = isMax ? Say(T.Lang.UI.Common.최고_레벨) : Short(price);
        _mulBtn.Dimmed = !enable;
    }

    protected override void ButtonClick()
    {
        if (!PlayClickSound(_interactable)) ExplainPrice();
        else if (CountPress()) Upgrade();
    }

    void MulButtonClick()
    {
        if (!PlayClickSound(!_mulBtn.Dimmed)) return;
        _press.CountPress();
        UpgradeMore();
    }

    protected abstract void Upgrade();
    protected abstract void UpgradeMore();
}
