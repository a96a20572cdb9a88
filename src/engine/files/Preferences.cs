namespace Engine;

/// Texts and numbers by key, kept for the next start. They are safe once Flush has returned.
/// One file that only grows: a Flush adds one record with a checksum, so it counts whole or not at all, and costs nothing if nothing
/// changed. SetSecret is for tokens and receipts.
public static class Preferences
{
    static ValueFile? _file;
    static Seal? _seal;

    static ValueFile Values => _file ??= new(Path.Combine(Folders.Data, "preferences"));
    static Seal Seal => _seal ??= new(Path.Combine(Folders.Data, "key"));

    public static bool Has(string key) => Values.Find(key).Kind != ValueKind.None;

    public static string Get(string key, string missing = "") => Values.Find(key) switch
    {
        { Kind: ValueKind.Text, Text: var text } => text,
        { Kind: ValueKind.Secret, Text: var text } => Seal.Open(key, text) ?? missing,
        _ => missing,
    };

    public static int Get(string key, int missing) => Values.Find(key) is { Kind: ValueKind.Number, Number: var number } ? number : missing;

    public static void Set(string key, string? text) => Values.Set(key, new(ValueKind.Text, text ?? ""));
    public static void Set(string key, int number) => Values.Set(key, new(ValueKind.Number, "", number));

    /// For tokens and receipts: Get reads it like any other text, but the file holds it encrypted.
    public static void SetSecret(string key, string? text)
    {
        text ??= "";
        if (Values.Find(key).Kind == ValueKind.Secret && Get(key) == text) return;
        Values.Set(key, new(ValueKind.Secret, Seal.Close(key, text)));
    }

    public static void Delete(string key) => Values.Set(key, default);
    public static void DeleteAll() => Values.Clear();

    /// Writes what has changed, all of it or nothing. It costs nothing if nothing has. False when it failed; the next one tries again.
    /// While somebody plays, don't wait for the disk: a game that is killed loses nothing by it, only a machine without power may.
    public static bool Flush(bool wait = true) => Values.Flush(wait);

    /// Why nothing can be kept, or null if all is well.
    public static string? Trouble => Values.Trouble();

    /// Forgets what was not flushed.
    internal static void Close()
    {
        _file?.Dispose();
        _file = null;
        _seal = null;
    }
}
