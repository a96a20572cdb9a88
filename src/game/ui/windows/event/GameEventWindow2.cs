/*
 * Shows a table of five rounds and the current stone, with a button that leads to the draw. The
 * table's numbers are computed once in Layout; Refresh moves the check mark and updates icons,
 * levels and button from the Round counter. The base class calls Refresh on opening and after the
 * responses it listens for.
 */
using T.Lang.UI;
using T.SubId;
using Coin = Dq.Ask.GameEvent.EventType;
using Draw = T.Server.GachaType;

namespace ForemostUI;

/// An event with a magic stone that gains levels in each round. Shows the levels of all rounds, and the current stone.
public sealed class GameEventWindow2 : SeasonalEventWindow
{
    const int Rounds = 5, LevelsPerRound = 50, MaxLevel = 4000, LevelsPerIcon = 100;

    Image _currentItem, _totalItem;
    Label _ticketText, _currentLevel, _totalLevel;
    Element _step;
    Element[] _gotchaMarks;
    Button _summonBtn;

    static int Round => Dq.Ask.GameEvent.GetEventCount(Account, Coin.None);

    /// <summary>
    /// _step keeps the whole table row, so Refresh can hide it outside the rounds. Its check marks
    /// keep their room while hidden, so the visible one stays under its own round. For round 3 the
    /// column reads 101, 4000 and 150.
    /// </summary>
    protected override Element Layout() => Window(Say(Common.이벤트_마석_레벨), CloseBtn, [
        Grid(2, [
            Pieces.CentredCard([Small(Say(Common.현재_마석)), _currentItem = Image().Square(Sizes.Detail), _currentLevel = Heading()]),
            Pieces.CentredCard([Small(Say(Common.보너스_합)), _totalItem = Image().Square(Sizes.Detail), _totalLevel = Heading()]),
        ]),
        Card([Table([
            Line(Say(Common.회차), static round => round),
            Line(Say(Common.최소레벨), static round => LevelsPerRound * round - LevelsPerRound + 1),
            Line(Say(Common.최대레벨), static _ => MaxLevel),
            Line(Say(Common.보너스_합), static round => LevelsPerRound * round),
            _step = [
                Small(Say(Common.뽑기_단계)),
                .. _gotchaMarks = Each(Rounds, static _ => (Element)Image(Art.Check).Square(Sizes.Small).KeepsRoom()),
            ],
        ])]),
        _summonBtn = SummonButton(Summon, Art.Coupon, _ticketText = Small()),
        ArticleButton(),
    ]);

    /// <summary>
    /// Calls value with the rounds 1 to 5, not with the index from 0.
    /// </summary>
    static Element Line(Text caption, Func<int, int> value) =>
        [Small(caption).ToLeft(), .. Each(Rounds, i => (Element)Small(Text.Number(value(i + 1))).Centred())];

    protected override void Refresh()
    {
        var round = Round;
        // Outside 1 to 5 no column matches, so the row disappears. The button below depends only
        // on the lower bound and stays active after round 5.
        _step.Shown = round is > 0 and <= Rounds;
        for (var i = 0; i < Rounds; i++) _gotchaMarks[i].Shown = i + 1 == round;
        _ticketText.Text = Text.Number(round);
        _currentItem.Picture = GetItemIcon(round);
        _totalItem.Picture = GetItemIcon(round + round);
        _currentLevel.Text = Level(round);
        _totalLevel.Text = Level(round + round);
        _summonBtn.Dimmed = round < 1;
    }

    /// <summary>
    /// A dimmed button still gets here, so the method has to stop by itself. The draw type is set
    /// before the window opens.
    /// </summary>
    void Summon()
    {
        Api.Popup.Click(!_summonBtn.Dimmed);
        if (_summonBtn.Dimmed) return;
        global::UI.G.FocusGachaType = Draw.EventGacha;
        Api.Popup.Open(E.WindowType.SelectGachaWindow);
    }

    static Text Level(int level) => Text.Verbatim(C.Ui.SpaceFormat).With(Say(Common.레벨), level);

    /// <summary>
    /// Below level 1 the unknown icon is used. Otherwise each icon covers 100 levels: 1 to 100 give
    /// icon 1, and 101 gives icon 2.
    /// </summary>
    static Sprite? GetItemIcon(int level) => R.UI.Sprite(level < 1
        ? Api.Id.ToId(GetSpriteAtForemostUI.UIPanel__IconUnknown, 0)
        : Api.Id.ToId(GetSpriteAtForemostUI.UIPanelList__IconItem, (level - 1) / LevelsPerIcon + 1));
}
