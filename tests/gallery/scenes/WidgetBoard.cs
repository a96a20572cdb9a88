/*
 * Brings the widgets that Layout made into their states. OnCreate sets those that are plain
 * properties, such as values, counts and selection. States that need input come later from Touch,
 * which OnFirstFrame starts; `open` decides whether it opens the dropdown or holds a button and a
 * slider.
 */
using System.Numerics;

namespace Gallery;

/// Shows every widget in each of its states, some of them pressed.
sealed partial class WidgetBoard(bool open) : Behaviour
{
    readonly ToggleGroup _group = new();

    Button _held, _chosen, _dimmed, _off, _few, _many, _dot;
    Toggle[] _toggles;
    Slider _slider, _heldSlider, _bar;
    Gauge _full, _hit, _low, _lower, _empty;
    TextField _writing, _long;
    Dropdown _dropdown;

    static Text Say(string words) => Text.Verbatim(words);

    static void DoNothing() { }
    static Picture Flag(string country) => Art.Picture($"flags/{country}");

    protected override void OnCreate()
    {
        _chosen.IsSelected = true;
        _dimmed.Dimmed = true;
        _off.Interactable = false;
        _few.NewCount = 3;
        _many.NewCount = 128;
        _dot.HasNewIcon = true;
        // Index 1 belongs to the exclusive group and 3 is the first free toggle, so both kinds
        // show one that is on.
        _toggles[1].On = _toggles[3].On = true;
        _slider.Value = .3f;
        _heldSlider.Value = .6f;
        _bar.Value = .45f;
        _full.Text = Say("11,950,000,000");
        _hit.Text = Say("7,412,908,113");
        _hit.Value = .8f;
        _low.Value = .2f;
        _lower.Value = .06f;
        _empty.Value = 0;
        _long.Value = "A text that is longer than its field";
        _dropdown.Options = [new(Say("All")), new(Say("한국어"), Flag("kor")), new(Say("English"), Flag("usa")), new(Say("日本語"), Flag("jpn"))];
        _dropdown.Value = 2;
    }

    protected override void OnFirstFrame() => Start(Touch());

    IEnumerator<Pause> Touch()
    {
        yield return Pause.Frame;
        if (open) _dropdown.Open();
        else
        {
            // Two fingers keep both widgets pressed at once, and no release follows, so they stay
            // held.
            Input.Press(_held.Middle, finger: 1);
            Input.Press(_heldSlider.Middle + new Vector2(60, 0), finger: 2);
        }
        // A press elsewhere would end the text input, so this begins later.
        yield return Pause.Frame;
        _writing.Value = "Lili";
        (open ? _long : _writing).Focus();
        // The composed text goes to the field with the focus, so Focus must come first.
        Input.Compose("하나");
        yield return Pause.Seconds(.5);
        // Lowers the gauge from .8 while the scene is running, so that its reaction to a loss can
        // be seen.
        _hit.Value = .55f;
    }
}
