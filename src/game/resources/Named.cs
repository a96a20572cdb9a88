using Wandlight.Recipes;

namespace R;

/// All pictures of the game by name. They have no files: each is drawn from its recipe.
public static class Named
{
    static readonly Dictionary<string, Sprite> s_sprites = [];

    /// Returns the same object for the same name.
    public static Sprite Sprite(string name)
    {
        if (!s_sprites.TryGetValue(name, out var sprite)) s_sprites.Add(name, sprite = new(name, new RecipePicture(name)));
        return sprite;
    }
}
