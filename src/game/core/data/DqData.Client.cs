using static T.IDqData;

namespace T;

public static partial class DqData
{
    /// Saves the object in the preferences, without login tokens.
    public static void SaveAtDisk(Kind kind)
    {
        if (Get(kind) is { } data) Api.Disk.SetString(Casting.TypeToDiskKey(data.GetType()), global::Dq.Json.ToDiskJson(data));
    }

    public static void DeleteAtDisk(Kind kind)
    {
        if (Get(kind) is { } data) Api.Disk.DeleteKey(Casting.TypeToDiskKey(data.GetType()));
    }
}
