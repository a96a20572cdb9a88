namespace MainUI;

/// A label that fades out in a second, whenever somebody shows it.
public sealed class GetGoldText : Behaviour
{
    Label? _text;

    protected override void OnFirstFrame() => _text = Object.Get<Label>();

    protected override void OnFrame()
    {
        if (_text is not { Enabled: true } text) return;
        text.Alpha -= Clock.Delta;
        if (text.Alpha <= 0) text.Enabled = false;
    }
}
