namespace Gallery;

sealed class EngineScenes : SceneSet
{
    protected internal override bool HasTexts => false;

    public EngineScenes()
    {
        this["animators"] = new(Backdrop.Make, static () => new AnimatorBoard()) { Taps = [(120, 990)], Frames = 20 };
        this["animators-boss"] = new(Backdrop.Make, static () => new AnimatorBoard()) { Taps = [(315, 990)], Frames = 65 };
        this["animators-door"] = new(Backdrop.Make, static () => new AnimatorBoard()) { Taps = [(510, 990)], Frames = 12 };
        this["effects"] = new(static () => new EffectBoard()) { Frames = 16 };
        this["field"] = new(static () => new FieldBattle()) { Taps = [(315, 1070)], Frames = 8 };
        this["framework"] = new(Backdrop.Make, static () => new FrameworkBoard()) { Taps = [(130, 692)], TapsFrom = 6, Frames = 20 };
        this["framework-closed"] = new(Backdrop.Make, static () => new FrameworkBoard())
        {
            Taps = [(130, 692), (315, 692), (500, 692)], TapsFrom = 6, Frames = 30,
        };
        this["sounds"] = new(Backdrop.Make, static () => new SoundBoard());
        this["widgets"] = new(Backdrop.Make, () => new WidgetBoard(open: false)) { Frames = 30 };
        this["widgets-lists"] = new(Backdrop.Make, () => new WidgetLists()) { Frames = 30 };
        this["widgets-open"] = new(Backdrop.Make, () => new WidgetBoard(open: true)) { Frames = 30 };
        foreach (var (name, sheet) in PictureSheet.All) this[$"pictures-{name}"] = new(sheet);
    }
}
