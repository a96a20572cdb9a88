namespace Engine;

/// The files that come with the game, read at once by their path below its folder.
public static class Shipped
{
    /// Empty if there is no such file.
    public static byte[] Bytes(string path)
    {
        var file = Path.Combine(AppContext.BaseDirectory, "assets", path);
        return File.Exists(file) ? File.ReadAllBytes(file) : [];
    }
}
