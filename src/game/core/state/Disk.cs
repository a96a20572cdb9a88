namespace Api;

/// Values that are stored on this device by key. They are on the disk once Preferences.Flush has returned.
public static class Disk
{
    public static void DeleteKey(string key) => Preferences.Delete(key);
    public static void DeleteAll() => Preferences.DeleteAll();
    public static bool HasKey(string key) => Preferences.Has(key);

    public static string GetString(string key, string missing) => Preferences.Get(key, missing);
    public static int GetInt(string key, int missing) => Preferences.Get(key, missing);
    public static bool GetBool(string key, bool missing) => bool.TryParse(GetString(key, ""), out var value) ? value : missing;

    public static void SetString(string key, string text) => Preferences.Set(key, text);
    public static void SetInt(string key, int number) => Preferences.Set(key, number);
    public static void SetBool(string key, bool value) => SetString(key, value ? bool.TrueString : bool.FalseString);
}
