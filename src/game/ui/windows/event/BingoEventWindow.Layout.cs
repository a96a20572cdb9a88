/*
 * Builds the controls of the bingo window and keeps those that change later in fields. Layout
 * first creates one number label and one mark for each cell and a hidden bar for each possible
 * line, then places them in the window. Cells and Line work out positions from the centre of the
 * board. Marks and lines start hidden; SetBoard in the other half of the class decides which of
 * them show.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class BingoEventWindow
{
    /// <summary>
    /// Board leaves out the gap after the last cell: with a Side of 7, Step is 78 and Board is 7 *
    /// 78 - 6 = 540.
    /// </summary>
    const float Cell = 72, Gap = 6, Step = Cell + Gap, Board = Side * Step - Gap, Thick = 22;

    static readonly Frame
        s_cell = Frames.Card with { Depth = 3, Radius = 20, Pad = default },
        s_mark = Frames.Ribbon with { Radius = 15 },
        s_line = new() { Top = Colours.Spark, Bottom = Colours.Gold, Outline = Colours.Night, Radius = Thick / 2 };

    static readonly TextStyle s_openStyle = Styles.Heading with { Colour = Colours.Ink }, s_drawnStyle = Styles.OnArt;

    protected override Element Layout()
    {
        // These arrays must be filled before the call to Window, because the Cells calls inside it
        // read them by index.
        _numbers = Each(C.Events.Bingo.MaxNum, static _ => Label().Centred());
        _frames = Each(C.Events.Bingo.MaxNum, static _ => (Element)Panel(s_mark, []).Square(Cell).Hidden());
        _horizontals = Each(Side, static row => Line(0, (row - Middle) * Step, Board));
        _verticals = Each(Side, static column => Line((column - Middle) * Step, 0, Board, 90));
        // SetBoard shows index 0 for the diagonal from the top left and index 1 for the other, so
        // keep this order.
        _crosslines = [Line(0, 0, Board * MathF.Sqrt(2), 45), Line(0, 0, Board * MathF.Sqrt(2), -45)];
        return Window(Say(BingoEvent.Title), CloseBtn, [
            Grid(2, [
                Counter(BingoEvent.보유_쿠폰, SeasonalEventWindow.CoinPicture(Dq.Ask.GameEvent.EventType.이벤트_코인), _ticketText = Heading()),
                Counter(BingoEvent.빙고_현황, Art.Relics, _bingoCount = Heading()),
            ]),
            Row([
                _explain = Paragraph().As(Styles.Small).ToLeft().Grow(),
                SeasonalEventWindow.ArticleButton(),
                _drawn = Layers([Panel(s_mark, []).Square(Cell), _getNumber = Label().As(s_drawnStyle).At(Spot.Centre)])
                    .Square(Cell).KeepsRoom().Hidden(),
            ]),
            Tray([Layers([
                .. Cells(static _ => Panel(s_cell, []).Square(Cell)), .. Cells(i => _frames[i]),
                .. _horizontals, .. _verticals, .. _crosslines,
                .. Cells(i => _numbers[i]),
            ]).Square(Board)]),
            Row([
                _resetBtn = RoundButton(Art.Picture("things/refresh"), ResetBtn),
                _randomBtn = DrawButton(RandomBtn, BingoEvent.랜덤_숫자_뽑기, C.Events.Bingo.RandomPrice),
                _fillBtn = DrawButton(FillBtn, BingoEvent.남은_숫자_뽑기, C.Events.Bingo.FillPrice),
            ]),
        ]);
    }

    /// <summary>
    /// Numbers the cells row by row, as SetBoard does. With a Side of 7, cell 8 is column 1, row 1,
    /// so it sits at (1 - 3) * 78 = -156 in both directions.
    /// </summary>
    static Element[] Cells(Func<int, Element> make) =>
        Each(C.Events.Bingo.MaxNum, i => make(i).At(Spot.Centre, (i % Side - Middle) * Step, (i / Side - Middle) * Step));

    static Element Line(float right, float down, float length, float degrees = 0) =>
        Panel(s_line, []).Wide(length).Tall(Thick).At(Spot.Centre, right, down).Tilt(degrees).Hidden().Untouchable();

    static Stack Counter(BingoEvent caption, Picture? picture, Label number) =>
        Card([[Icon(picture), Small(Say(caption)).ToLeft().Grow(), number]]);

    static Button DrawButton(Action press, BingoEvent what, int price) =>
        Button(press, [Small(Say(what)), Small(Say(BingoEvent.빙고_쿠폰_필요).With(price)).As(Styles.Badge)]).Grow();
}
