using static T.IDqData;

/// Names of stored data.
public static partial class Casting
{
    /// Saves are stored under this name. If a class is renamed or moved, its saves are lost.
    public static string TypeToDiskKey(Type type) => $"{type.FullName}.json";

    /// Returns the file of a table, or an empty string for all other kinds.
    public static string TypeToSimpleDiskkKey(Kind kind) =>
        kind is > Kind.Db_Min and < Kind.Db_End ? $"{kind.ToString()["Db_".Length..]}.json" : "";
}
