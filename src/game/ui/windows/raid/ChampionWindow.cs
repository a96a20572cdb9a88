/*
 * Provides the shared part of the raid entry windows: the champion's picture, the blinking warning
 * behind it and the button with the entry price. A subclass supplies the raid, its price list and
 * the start of the raid, and places the element from Champion in its own layout, which also
 * creates the controls used here. SetButtonState combines the state of the stage with the price
 * check and stores the result. Join reads that result and either starts the raid or explains why
 * it cannot.
 */
using T.Lang.UI;
using T.Server;
using T.SubId;
using Confirm = E.ConfirmPopupType;

namespace ForemostUI;

/// Base of the windows that start a raid. Shows the champion and the price of the next entry.
public abstract class ChampionWindow : PopupWindow
{
    const float Height = 268, Figure = 300, InfoWidth = 280, BlinkDuration = 2;

    static readonly Shape s_warning = new Rays(Colours.Red);

    protected Image _championImage;
    protected Label _seasonType, _hp;
    protected Paragraph _name;
    /// <summary>
    /// True if the stage allows a raid and the next entry can be paid for. It holds the result of
    /// the last SetButtonState call.
    /// </summary>
    protected bool _interactable;

    Image _warningImage, _ruby, _seasonNumber;
    Label _price;
    Button _acceptBtn;
    float _time;

    protected abstract RaidType Raid { get; }

    /// The price of each entry of a day, as a multiple of BasePrice.
    protected abstract int[] PriceFactors { get; }
    protected abstract int BasePrice { get; }

    /// <summary>
    /// Also the index of the next price in PriceFactors, since the first entry of the day is at 0.
    /// </summary>
    protected int EntriesToday => Dq.Ask.User.GetRaidAccept(UserData.ServerValue, Raid);

    /// Creates the picture of the champion, with the information and buttons beside it. below is placed at the bottom left.
    protected Element Champion(Element kind, Element[] more, params Element[] below) => Mask([
        _warningImage = Image(s_warning).Square(Figure * 1.5f).At(Spot.Left, -Figure * .25f).Untouchable(),
        _championImage = Image().Square(Figure).At(Spot.Left).Untouchable(),
        _seasonNumber = Image().Square(Sizes.Line).At(Spot.TopLeft),
        .. below.Select(static element => element.At(Spot.BottomLeft)),
        Column([
            kind,
            _name = Paragraph().As(Styles.Heading).Centred(),
            Row([Space(), Balance(Image(Art.Picture("things/heart")), _hp = Label()), Space()]),
            Row([
                .. more,
                _acceptBtn = Button(Join, [Label(Say(Common.Enter)), Price(_ruby = Image(Art.Ruby), _price = Small())])
                    .Grow().Named("Tuto_Raid_Start"),
            ]),
        ]).Wide(InfoWidth).At(Spot.Right),
    ]).Tall(Height);

    protected override void SetEventRegiste()
    {
        _gameObjectEvents
            .Registe((E.PlayWarning _) => SetButtonState(false))
            .Registe((E.UpdateAreaStatus _) => SetButtonState(Api.Query.Stage.CanOtherContents));
        base.SetEventRegiste();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // Counts up to BlinkDuration and then goes back by that amount, keeping the remainder:
        // 2.01 becomes 0.01, so the rhythm does not drift.
        _time += _time < BlinkDuration ? Dq.Timer.DeltaTime(T.Timer.Type.Default) : -BlinkDuration;
        _warningImage.Alpha = .5f + Dq.Game.F.Alpha(_time, BlinkDuration, .5f);
    }

    protected override void CloseThisWindow()
    {
        // Starts the next opening with a fresh blink and an invisible warning.
        _time = _warningImage.Alpha = 0;
        _championImage.Enabled = false;
        base.CloseThisWindow();
    }

    protected void ShowSeason(int season) =>
        _seasonNumber.Picture = R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__IconSeason, Seasons.DisplayNumber(season));

    protected void ShowChampion(T.Unit.Type type, int index, int costume) => Utl.Resource.UnitLoadResource.Load(
        Utl.Resource.UnitLoadResource.LoadType.MapUnit, type, index, costume, _championImage, null, null, null);

    protected void SetButtonState(bool enable)
    {
        // Called even if enable is false, because CanAccept also updates the price and the ruby.
        // Joining the two in one condition could skip it and leave an old price on the button.
        var canPay = CanAccept();
        _interactable = enable && canPay;
        _acceptBtn.Dimmed = !_interactable;
    }

    protected virtual bool CanAccept()
    {
        // With factors 1, 2, 4 and a base price of 50, a player with two entries today pays 4 * 50
        // = 200. After three entries no factor is left, so the ruby is hidden, the text says that
        // entry is not possible, and the result is false.
        var entries = EntriesToday;
        _ruby.Shown = entries < PriceFactors.Length;
        if (!_ruby.Shown)
        {
            _price.Text = Say(Common.EntryNotPossible);
            return false;
        }
        var price = PriceFactors[entries] * BasePrice;
        _price.Text = Text.Number(price);
        // The price is passed as a negative change. If there is no storage data, the comparison
        // with true gives false.
        return Api.Query.Storage.GetGameData()?.CanChangeRuby(-price) == true;
    }

    void Join()
    {
        // The button is only dimmed, so a press still arrives here and can be answered with a
        // reason.
        Api.Popup.Click(_interactable);
        // The order picks the most fitting reason. A closed raid comes first. If the price is
        // affordable but the button is off, the stage is the obstacle. Next come used-up entries,
        // and what then remains is a lack of rubies. Accept is reached only if none of these
        // apply.
        if (DisabledReason is { } reason) Api.Popup.ShowDialog(reason);
        else if (!_interactable && CanAccept()) Api.Popup.ShowDialog(Confirm.CantBossRound);
        else if (EntriesToday >= PriceFactors.Length) Api.Popup.ShowDialog(Confirm.AcceptOver);
        else if (!_interactable) Api.Popup.Open(E.WindowType.NotEnoughRubyWindow, hideOthers: true);
        else Accept();
    }

    /// The reason why the raid is closed, regardless of the price, or null.
    protected virtual Confirm? DisabledReason => null;

    /// <summary>
    /// Join calls this after its checks. The base class takes no payment, so starting the raid is
    /// entirely up to the subclass.
    /// </summary>
    protected abstract void Accept();
}
