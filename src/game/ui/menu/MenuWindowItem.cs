using T.Lang.UI;

namespace MainUI;

/// A row of a list: a picture, two lines of text, and a button, which usually upgrades something. Call MarkStale when the content may have
/// changed. The row is then updated in the next frame in which it is visible.
public abstract class MenuWindowItem : Behaviour
{
    protected Portrait _image;
    protected Label _nameText, _levelText, _infoText, _action, _priceText;
    protected Image _currency;
    protected Element _price;
    protected Button _button;

    static readonly Text s_timeLeft = Text.Verbatim("{0} {1:D2}:{2:D2}");

    /// True if the button has an effect. It can be pressed in any case, to explain what is missing.
    protected bool _interactable;

    const float Margin = 300;

    bool _stale = true;
    int _level = -1;

    /// Null if the row is not a card.
    Button? _row;

    /// True if the class overrides MenuClick.
    bool _overridesMenuClick;

    /// True if pressing the row itself has an effect now. Otherwise the row does not react to touches.
    protected virtual bool CanClickRow => true;

    /// True if the list shows this row.
    public virtual bool IsListed => true;

    protected override Element Layout() => CardOf([Picture(), Lines(), Buttons()]);

    protected Button CardOf(Element[] cells)
    {
        Action click = MenuClick;
        _overridesMenuClick = click.Method.DeclaringType != typeof(MenuWindowItem);
        return _row = RowCard(click, [Row(cells)]);
    }

    /// The picture with its marks. By default the only mark is the level.
    protected virtual Element Picture() => Layers([MainPicture(), .. Marks()]);
    protected virtual Element MainPicture() => _image = Portrait().Square(Sizes.Portrait);
    protected virtual Element[] Marks() => [_levelText = Label().As(Styles.OnSlot).At(Spot.BottomRight, -Sizes.TinyGap, Sizes.TinyGap)];

    protected virtual TextStyle NameStyle => Styles.Heading;

    /// The name and the explanation.
    protected virtual Element Lines() => Column(Sizes.TinyGap, [
        _nameText = Label().As(NameStyle).ToLeft(),
        _infoText = Paragraph().As(Styles.Badge).ToLeft().Tall(Sizes.Explanation),
    ]).Grow();

    protected virtual Element Buttons() => _button = Button(ButtonClick, [
        _action = Small(),
        _price = Price(_currency = Image(), _priceText = Small().As(Styles.Badge)),
    ]).Wide(Sizes.Buy).Tall(Sizes.Portrait);

    protected override void OnFirstFrame()
    {
        var events = new T.GameObjectEvents(this, 0)
            .Registe((E.UpdateStorageStatus _) => MarkStale())
            .Registe((E.UpdateCash _) => MarkStale())
            .Registe((E.EndSendPacket _) => MarkStale())
            .Registe((E.Rebirth _) => MarkStale());
        SetEventRegiste(events);
        events.EndRegiste();
    }

    /// Override it to register more listeners.
    protected virtual void SetEventRegiste(T.GameObjectEvents events) { }

    protected override void OnFrame() => Refresh();

    public void MarkStale() => _stale = true;

    /// Shows the rows that belong to the list now, and hides the others.
    public static void Refresh(MenuWindowItem[] rows)
    {
        foreach (var row in rows)
        {
            row.Shown = row.IsListed;
            if (row.Shown) row.Refresh();
        }
    }

    /// True if the row is on the screen or close to it. Other rows are not updated.
    bool IsNear => Object.World is { M31: > 0, M32: var up } at && at.M31 < Screen.Width && up > -Margin && up < Screen.Height + Margin;

    /// Updates the row if it is marked as stale.
    public void Refresh()
    {
        if (!_stale || !IsNear) return;
        _stale = false;
        SetMenu();
        _row?.IsInert = !_overridesMenuClick || !CanClickRow;
    }

    /// Shows the current values. This is called often, so use SetIfChanged to create a new text only if its values differ.
    protected abstract void SetMenu();

    /// Called when the row itself is pressed, not its button.
    protected virtual void MenuClick() { }
    protected virtual void ButtonClick() { }

    long _shownPrice = -1;

    /// If the vault is too small for the price in gold, shows a toast and opens the window that enlarges it.
    protected void ExplainPrice()
    {
        if (!_button.Dimmed || !_price.Shown || _currency.Picture != Art.Coin) return;
        if (Api.Query.Storage.GetGameData() is not { } storage || _shownPrice <= storage.MaxGold(storage.Ud.GoldStorageLevel)) return;
        Api.Popup.ShowToast(Say(Common.VaultTooSmall));
        Api.Popup.Open(E.WindowType.GoldStorageUpgradeWindow, hideOthers: true);
    }

    /// Sets the button's action and price, and whether the player can pay it. With isMax, the button shows that the highest level is
    /// reached.
    protected void SetButton(Text action, long price, bool can, bool isMax = false)
    {
        if (SetIfChanged(ref _shownPrice, price)) _priceText.Text = Short(price);
        _action.Text = isMax ? Say(Common.최고_레벨) : action;
        _price.Shown = !isMax;
        SetButtonState(can, isMax);
    }

    protected void SetButtonState(bool enable, bool isDone = false)
    {
        _interactable = enable && !isDone;
        _button.IsSelected = isDone;
        _button.Dimmed = !enable && !isDone;
    }

    protected void SetFrame(T.Guardian.Grade grade) => _image.Rarity = Wandlight.Recipes.Plates.Of((int)grade);

    /// A negative level shows nothing.
    protected void SetLevel(int level)
    {
        if (SetIfChanged(ref _level, level)) _levelText.Text = level < 0 ? default : Level(level);
    }

    protected virtual Text Level(int level) => Text.Verbatim($"{level}");

    /// Stores the new value. Returns false if it equals the last one, so that no new text is needed.
    protected static bool SetIfChanged<TValue>(ref TValue last, TValue now)
    {
        if (EqualityComparer<TValue>.Default.Equals(last, now)) return false;
        last = now;
        return true;
    }

    /// Converts minutes into a text with days, hours and minutes.
    public static Text TimeLeft(int minutes) => s_timeLeft.With(Say(Common.SomeDays).With(minutes / 1440), minutes / 60 % 24, minutes % 60);

    protected static bool CanPayVenus(int price) => Api.Query.Storage.GetGameData() is { } storage && storage.CanChangeVenus(-price);
    protected static bool CanPayRubies(int price) => Api.Query.Storage.GetGameData() is { } storage && storage.CanChangeRuby(-price);

    /// Plays the button's sound, and returns its argument.
    protected static bool PlayClickSound(bool interactable)
    {
        Api.Popup.Click(interactable);
        return interactable;
    }
}
