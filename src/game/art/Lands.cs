namespace Wandlight.Recipes;

/// The lands of the guardians, each a picture of what lies behind and one of the ground.
static class Lands
{
    public const int Width = 630, Height = 1120;

    static readonly string[] Names =
    [
        "cloudgate", "pillow-hills", "morningstar", "featherfort", "tangerine-orchard", "moonlight-circus", "festival-lane", "crumble-castle", "comet-airfield", "wrench-yard",
        "clockwork-town", "chalk-meadow", "fogbridge", "honeypot-village", "howling-ridge", "ember-hollow", "mirror-lake", "bubbling-bog", "mossback", "kite-cliffs",
        "songstone-valley", "glitter-mine", "balm-dunes", "griffin-harbor", "fairweather", "gamebox-street", "bookwood", "tulip-sea", "dandelion-exchange", "fawnwood",
    ];

    public static Pixels? Back(Raster raster, int land) => Wardrobe.Read(raster, $"lands/{Names[land - 1]}", Width);
    public static Pixels? Ground(Raster raster, int land) => Wardrobe.Read(raster, $"lands/{Names[land - 1]}-ground", Width);
}
