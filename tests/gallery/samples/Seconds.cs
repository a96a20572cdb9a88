namespace Gallery;

/// Game time that runs out, written as whole seconds.
sealed class Seconds(TextStyle style)
{
    readonly Words _words = new();
    double _end;
    int _written = -1;

    public float Left => (float)Math.Max(0, _end - Clock.Now);

    public void Start(double seconds) => _end = Clock.Now + seconds;

    public void Draw(Brush brush, Rect box)
    {
        var whole = (int)MathF.Ceiling(Left);
        if (_written != whole) _words.Set((_written = whole).ToString(), style);
        _words.Draw(brush, box, .5f);
    }
}
