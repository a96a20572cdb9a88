using Wandlight.Recipes;

namespace R;

/// Every picture of the game by its name. None lies in a file of its own: each has a recipe.
public static class Named
{
    static readonly Dictionary<string, Sprite> s_sprites = [];

    /// The same one every time.
    public static Sprite Sprite(string name)
    {
        if (!s_sprites.TryGetValue(name, out var sprite)) s_sprites.Add(name, sprite = new(name, new Drawn(name)));
        return sprite;
    }
}

/// The bundles that come with the game: their pictures are drawn and their voices made when they are first asked for.
public sealed class MadeBundles : Bundles
{
    public override Loading<Bundle> Load(string address, UInt128 version) => new Loading<Bundle>().Finish(new Made());

    sealed class Made() : Bundle("")
    {
        public override TThing? Get<TThing>(string name) where TThing : class =>
            (typeof(TThing) == typeof(Sprite) ? Named.Sprite(name) : typeof(TThing) == typeof(Sound) ? Voices.Make(name) : (object?)null) as TThing;
    }
}
