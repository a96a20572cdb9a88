using T.Lang.UI;

namespace MainUI;

/// A row of a list: a picture, two lines of text, and a button that makes something better for a price.
/// Whatever may change what it says marks it, and it says it anew in the next frame in which it is seen.
public abstract class MenuWindowItem : Behaviour
{
    protected Portrait _image;
    protected Label _nameText, _levelText, _infoText, _action, _priceText;
    protected Image _currency;
    protected Element _price;
    protected Button _button;

    static readonly Text s_timeLeft = Text.Verbatim("{0} {1:D2}:{2:D2}");

    /// The button still answers when it only looks disabled.
    protected bool _interactable;

    const float Margin = 300;

    bool _stale = true;
    int _level = -1;

    /// Some are no cards.
    Button? _row;

    /// It has a MenuClick of its own.
    bool _leadsOn;

    /// Whether the row itself leads somewhere now. Otherwise it does not give way to a finger.
    protected virtual bool Opens => true;

    /// Whether there is anything to show in this row now.
    public virtual bool IsListed => true;

    protected override Element Layout() => CardOf([ Picture(), Lines(), Buy() ]);

    protected Button CardOf(Element[] cells)
    {
        Action click = MenuClick;
        _leadsOn = click.Method.DeclaringType != typeof(MenuWindowItem);
        return _row = RowCard(click, [ Row(cells) ]);
    }

    /// What stands on the picture has a place there: the level, if nothing else.
    protected virtual Element Picture() => Layers([ Subject(), .. Marks() ]);
    protected virtual Element Subject() => _image = Portrait().Square(Sizes.Portrait);
    protected virtual Element[] Marks() => [ _levelText = Label().As(Styles.OnSlot).At(Spot.BottomRight, -Sizes.Hair, Sizes.Hair) ];

    protected virtual TextStyle NameStyle => Styles.Heading;

    /// A name, and what it does. Who fights has his level and his damage there.
    protected virtual Element Lines() => Column(Sizes.Hair, [
        _nameText = Label().As(NameStyle).ToLeft(),
        _infoText = Paragraph().As(Styles.Badge).ToLeft().Tall(Sizes.Explanation),
    ]).Grow();

    protected virtual Element Buy() => _button = Button(ButtonClick, [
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

    /// What else it wants to hear of.
    protected virtual void SetEventRegiste(T.GameObjectEvents events) { }

    protected override void OnFrame() => Refresh();

    public void MarkStale() => _stale = true;

    /// What came gets its row, what went gives it back.
    public static void Refresh(MenuWindowItem[] rows)
    {
        foreach (var row in rows)
        {
            row.Shown = row.IsListed;
            if (row.Shown) row.Refresh();
        }
    }

    /// Where it can be seen, or will be after a little scrolling. The others wait.
    bool IsNear => Object.World is { M31: > 0, M32: var up } at && at.M31 < Screen.Width && up > -Margin && up < Screen.Height + Margin;

    /// Says what has changed. It costs nothing if nothing has.
    public void Refresh()
    {
        if (!_stale || !IsNear) return;
        _stale = false;
        SetMenu();
        _row?.Idle = !_leadsOn || !Opens;
    }

    /// Shows everything as it is now. It runs often: what is made anew, such as texts with values, is made only if it differs.
    protected abstract void SetMenu();

    /// The row itself was pressed.
    protected virtual void MenuClick() { }
    protected virtual void ButtonClick() { }

    long _offered = -1;

    /// A price in gold that no saving reaches, because the vault is too small: he is told, and led to a larger one.
    protected void ExplainPrice()
    {
        if (!_button.Dimmed || !_price.Shown || _currency.Picture != Art.Coin) return;
        if (Api.Query.Storage.GetGameData() is not { } storage || _offered <= storage.MaxGold(storage.Ud.GoldStorageLevel)) return;
        Api.Popup.Mention(Say(Common.VaultTooSmall));
        Api.Popup.Open(E.WindowType.GoldStorageUpgradeWindow, alone: true);
    }

    /// What the button does and for how much, and whether the player can pay that. Where nothing is left to do it says so.
    protected void Offer(Text action, long price, bool can, bool isMax = false)
    {
        if (Changed(ref _offered, price)) _priceText.Text = Short(price);
        _action.Text = isMax ? Say(Common.최고_레벨) : action;
        _price.Shown = !isMax;
        SetButtonState(can, isMax);
    }

    protected void SetButtonState(bool enable, bool isDone = false)
    {
        _interactable = enable && !isDone;
        _button.Chosen = isDone;
        _button.Dimmed = !enable && !isDone;
    }

    protected void SetFrame(T.Guardian.Grade grade) => _image.Rarity = Wandlight.Recipes.Plates.Of((int)grade);

    /// Below 0 is none.
    protected void SetLevel(int level)
    {
        if (Changed(ref _level, level)) _levelText.Text = level < 0 ? default : Level(level);
    }

    protected virtual Text Level(int level) => Text.Verbatim($"{level}");

    /// Remembers what was said last, so that a text with values is made only when it is a new one.
    protected static bool Changed<TValue>(ref TValue last, TValue now)
    {
        if (EqualityComparer<TValue>.Default.Equals(last, now)) return false;
        last = now;
        return true;
    }

    /// Days, hours and minutes.
    public static Text TimeLeft(int minutes) => s_timeLeft.With(Say(Common.SomeDays).With(minutes / 1440), minutes / 60 % 24, minutes % 60);

    protected static bool CanPayVenus(int price) => Api.Query.Storage.GetGameData() is { } storage && storage.CanChangeVenus(-price);
    protected static bool CanPayRubies(int price) => Api.Query.Storage.GetGameData() is { } storage && storage.CanChangeRuby(-price);

    /// True when the press may do something.
    protected static bool Clicked(bool interactable)
    {
        Api.Popup.Click(interactable);
        return interactable;
    }
}
