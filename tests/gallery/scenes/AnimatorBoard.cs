using static Gallery.AnimatorSamples;

namespace Gallery;

/// Shows the sample animations, with a button for each.
sealed partial class AnimatorBoard : Behaviour
{
    Layers _cutIn, _warning, _boss, _door;
    Image _hero;
    Label _clear, _timeOut;
    Stack _buttons;
    Animator _result, _cutInMoves, _warningMoves, _doorMoves, _panelMoves;

    protected override void OnCreate()
    {
        _result = Add(ResultBanner(_clear, _timeOut));
        _cutInMoves = Add(CutIn(_cutIn, _hero));
        _warningMoves = Add(Warning(_warning, _boss));
        _doorMoves = Add(StageDoor(_door));
        _panelMoves = Add(SlidingPanel(_buttons, "View", "Hide"));
    }

    Animator Add(Controller controller) => Object.Add(new Animator(controller));

    void Clear() => _result.Fire("Complete");
    void TimeOut() => _result.Fire("TimeOut");
    void ShowHero() => _cutInMoves.Fire("Active");

    void Warn()
    {
        _warningMoves.Set("GuardianBoss");
        _warningMoves.Fire("Active");
    }

    void TurnDoor() => _doorMoves.Set("IsOpenDoor", !_doorMoves.IsInState("DoorOpenWait"));

    void SlideButtons() => _panelMoves.Set("IsView", !_panelMoves.IsInState("Here"));
}

/// A background of light stripes.
sealed class LightStripes(Colour light, Colour deep) : Shape
{
    protected override void Paint(Painter painter, Rect box)
    {
        painter.Fill = Fill.Down(box.Top, box.Bottom, deep, light, deep);
        painter.RoundedBox(box, 0);
        var random = new Random(3);
        for (var i = 0; i < 40; i++)
        {
            float length = box.Width * (.1f + .3f * random.NextSingle()), height = 2 + 5 * random.NextSingle();
            painter.Fill = Colours.White.WithAlpha(.08f + .3f * random.NextSingle());
            float left = random.NextSingle() * box.Width - length / 2, top = box.Top + random.NextSingle() * box.Height;
            painter.RoundedBox(new(left, top, length, height), height / 2);
        }
        painter.Fill = Colours.Gold;
        painter.RoundedBox(box with { Height = 6 }, 0);
        painter.RoundedBox(new(box.Left, box.Bottom - 6, box.Width, 6), 0);
    }
}

/// A gate of boards with iron bands.
sealed class Gate : Shape
{
    protected override void Paint(Painter painter, Rect box)
    {
        var board = box.Width / 7;
        painter.Fill = Colours.Night;
        painter.RoundedBox(box, 0);
        painter.Fill = Fill.Down(box.Top, box.Bottom, Colours.Violet, Colours.Dusk);
        for (var i = 0; i < 7; i++) painter.RoundedBox(new Rect(i * board, box.Top, board, box.Height).Inset(1.5f, 0), 8);
        foreach (var share in new[] { .2f, .8f })
        {
            painter.Fill = Colours.Night;
            painter.RoundedBox(new(box.Left, box.Height * share - 30, box.Width, 60), 0);
            painter.Fill = Colours.GoldLow;
            for (var i = 0; i < 7; i++) painter.Oval(Rect.Around(new((i + .5f) * board, box.Height * share), 22, 22));
        }
    }
}
