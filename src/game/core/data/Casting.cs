using static T.IDqData;

/// The names under which data lies on the disk.
public static partial class Casting
{
    /// Stored saves are found by this name: a class that moves loses them.
    public static string TypeToDiskKey(Type type) => $"{type.FullName}.json";

    /// The file of a table of the game; empty for all other kinds.
    public static string TypeToSimpleDiskkKey(Kind kind) =>
        kind is > Kind.Db_Min and < Kind.Db_End ? $"{kind.ToString()["Db_".Length..]}.json" : "";
}
