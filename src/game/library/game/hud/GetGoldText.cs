namespace MainUI;

/// Fades out the label within a second, each time it is enabled.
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
