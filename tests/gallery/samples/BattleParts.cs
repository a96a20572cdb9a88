namespace Gallery;

/// What only the battle screen shows.
static class BattleParts
{
    public static Image Meadow([FromLine] int line = 0, [FromFile] string file = "") => Image(SampleArt.Meadow, line, file);
    public static Stack Battlefield(Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") => Panel(Frames.Battlefield, elements, line, file);
    public static Stack StagePlate(Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") => Panel(Frames.Value, elements, line, file);
    public static Layers Arena(Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") => Layers(elements, line, file).Tall(Sizes.Arena);
    public static StageSteps StageSteps([FromLine] int line = 0, [FromFile] string file = "") => new StageSteps { Source = new(file, line) };
    public static Countdown Countdown([FromLine] int line = 0, [FromFile] string file = "") => new Countdown { Source = new(file, line) }.Square(Sizes.Countdown);
    public static Enemy Enemy(Action attack, [FromLine] int line = 0, [FromFile] string file = "") => new Enemy(attack) { Source = new(file, line) };
    public static Label Damage([FromLine] int line = 0, [FromFile] string file = "") => Label(default, line, file).As(Styles.Damage).Tilt(-7).At(Spot.Right, -Sizes.Edge, -Sizes.Far);
    public static Skill Skill(Action use, [FromLine] int line = 0, [FromFile] string file = "") => new Skill(use) { Source = new(file, line) };
}
