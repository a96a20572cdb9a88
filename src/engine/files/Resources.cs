namespace Engine;

/// Texts, sprites and sounds that ship with the game, by path and without an extension: Resources.Get<Sprite>("icons/coin").
/// The files are assets/<path>.txt for texts, assets/pictures/<path>.webp for sprites, and assets/<path>.ogg for sounds.
public static class Resources
{
    static readonly Dictionary<(Type, string), object?> Cache = [];

    /// Returns an empty string if there is no such text.
    public static string Text(string path) => Shipped.Text($"{path}.txt");

    /// Returns a sprite or sound, or null if there is none. It is read once and then cached.
    public static TThing? Get<TThing>(string path) where TThing : class
    {
        if (!Cache.TryGetValue((typeof(TThing), path), out var known))
            Cache.Add((typeof(TThing), path), known = Read(typeof(TThing), LocationOf(typeof(TThing)).Root + path));
        return (TThing?)known;
    }

    /// Does the same as Get, but the result is there in the next frame.
    public static Loading<TThing> Load<TThing>(string path) where TThing : class => new Loading<TThing>().Finish(Get<TThing>(path));

    /// Returns the sprites or sounds of a folder, sorted by name.
    public static TThing[] All<TThing>(string folder) where TThing : class
    {
        var (root, ending) = LocationOf(typeof(TThing));
        var names = Shipped.List(root + folder).Where(name => name.EndsWith(ending)).Select(name => name[..^ending.Length]);
        return [.. names.Order(StringComparer.Ordinal).Select(name => Get<TThing>($"{folder}/{name}")!)];
    }

    static (string Root, string Ending) LocationOf(Type kind)
    {
        if (kind == typeof(Sprite)) return ("pictures/", ".webp");
        if (kind == typeof(Sound)) return ("", ".ogg");
        throw new ArgumentException($"{kind.Name} is not a kind of resource");
    }

    /// Reads a file that is given without its extension.
    internal static object? Read(Type kind, string path)
    {
        var file = path + LocationOf(kind).Ending;
        if (!Shipped.Has(file)) return null;
        var name = Path.GetFileName(path);
        return kind == typeof(Sprite) ? new Sprite(name, new PictureFile(file)) : new Sound(name, Shipped.Bytes(file));
    }
}
