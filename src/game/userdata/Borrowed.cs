// Until the preference store is there.
namespace Api;

public static class Disk
{
    /// <summary>
    /// Lives in memory only, so the entries are gone when the process ends.
    /// </summary>
    static readonly Dictionary<string, string> s_texts = [];
    public static void SetString(string key, string text) => s_texts[key] = text;
    public static string GetString(string key, string text) => s_texts.GetValueOrDefault(key, text);
    /// <summary>
    /// Returns the given number both if the key is absent and if its text is not a whole number.
    /// </summary>
    public static int GetInt(string key, int missing) => int.TryParse(GetString(key, ""), out var number) ? number : missing;
    public static void SetInt(string key, int number) => SetString(key, $"{number}");
    public static void DeleteKey(string key) => s_texts.Remove(key);
}
