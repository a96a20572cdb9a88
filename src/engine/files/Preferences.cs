namespace Engine;

/// Stores texts and numbers by key in the player's folder. Changes are only stored by Flush. ValueFile describes the file.
public static class Preferences
{
    static ValueFile? s_file;
    static Encryptor? s_encryptor;

    static ValueFile Values => s_file ??= new(Path.Combine(Folders.Data, "preferences"));
    static Encryptor Encryptor => s_encryptor ??= new(Path.Combine(Folders.Data, "key"));

    public static bool Has(string key) => Values.Find(key).Kind != ValueKind.None;

    public static string Get(string key, string missing = "") => Values.Find(key) switch
    {
        { Kind: ValueKind.Text, Text: var text } => text,
        { Kind: ValueKind.Secret, Text: var text } => Encryptor.Decrypt(key, text) ?? missing,
        _ => missing,
    };

    public static int Get(string key, int missing) => Values.Find(key) is { Kind: ValueKind.Number, Number: var number } ? number : missing;

    public static void Set(string key, string? text) => Values.Set(key, new(ValueKind.Text, text ?? ""));
    public static void Set(string key, int number) => Values.Set(key, new(ValueKind.Number, "", number));

    /// Stores a text encrypted, for tokens and receipts. Get returns it like any other text.
    public static void SetSecret(string key, string? text)
    {
        text ??= "";
        if (Values.Find(key).Kind == ValueKind.Secret && Get(key) == text) return;
        Values.Set(key, new(ValueKind.Secret, Encryptor.Encrypt(key, text)));
    }

    public static void Delete(string key) => Values.Set(key, default);
    public static void DeleteAll() => Values.Clear();

    /// Writes all changes or none. Returns false if that fails; the next call then tries again.
    /// With wait = false, which is for the running game, it does not wait for the disk. The changes then survive if the game is killed, but
    /// may be lost in a power failure.
    public static bool Flush(bool wait = true) => Values.Flush(wait);

    /// Why nothing can be stored; null if there is no problem.
    public static string? StorageError => Values.FindStorageError();

    /// Discards changes that were not flushed.
    internal static void Close()
    {
        s_file?.Dispose();
        s_file = null;
        s_encryptor = null;
    }
}
