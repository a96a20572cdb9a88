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
