namespace Engine;

/// Texts, sprites and sounds that are built into the game, by path and without an ending: Resources.Get<Sprite>("icons/coin").
/// Texts are assets/<path>.txt, sprites assets/pictures/<path>.webp, sounds assets/<path>.ogg. A sheet and a bundle are folders of such
/// files.
public static class Resources
{
    static readonly Dictionary<(Type, string), object?> Known = [];

    /// Empty if there is none.
    public static string Text(string path) => Shipped.Text($"{path}.txt");

    /// A sprite or a sound, the same one every time; null if there is none.
    public static TThing? Get<TThing>(string path) where TThing : class
    {
        if (!Known.TryGetValue((typeof(TThing), path), out var known))
            Known.Add((typeof(TThing), path), known = Read(typeof(TThing), Place(typeof(TThing)).Root + path));
        return (TThing?)known;
    }

    /// The same, seen in the next frame.
    public static Loading<TThing> Ask<TThing>(string path) where TThing : class => new Loading<TThing>().Finish(Get<TThing>(path));

    /// The sprites of a sheet or the sounds of a folder, in the plain order of their names.
    public static TThing[] All<TThing>(string folder) where TThing : class
    {
        var (root, ending) = Place(typeof(TThing));
        var names = Shipped.List(root + folder).Where(name => name.EndsWith(ending)).Select(name => name[..^ending.Length]);
        return [.. names.Order(StringComparer.Ordinal).Select(name => Get<TThing>($"{folder}/{name}")!)];
    }

    static (string Root, string Ending) Place(Type kind)
    {
        if (kind == typeof(Sprite)) return ("pictures/", ".webp");
        if (kind == typeof(Sound)) return ("", ".ogg");
        throw new ArgumentException($"Nothing that is built in is a {kind.Name}");
    }

    /// From a file, named without its ending.
    internal static object? Read(Type kind, string path)
    {
        var file = path + Place(kind).Ending;
        if (!Shipped.Has(file)) return null;
        var name = Path.GetFileName(path);
        return kind == typeof(Sprite) ? new Sprite(name, new PictureFile(file)) : new Sound(name, Shipped.Bytes(file));
    }
}
