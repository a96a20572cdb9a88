using KZ;
using static T.IDqData;

namespace Gallery;

/// Loads what the game has loaded before it opens a screen: the tables, and all pictures and voices.
public sealed class LoadedAssets : Behaviour
{
    static readonly T.IDqData[] Tables = ReadTables();

    internal static SceneObject Make() => new("stock", new AssetBundleR(), new LoadedAssets());

    static T.IDqData[] ReadTables()
    {
        var kinds = Enum.GetValues<Kind>().Where(static kind => kind is > Kind.Db_Min and < Kind.Db_End).ToArray();
        // Begins with new tables, because a test may have changed them.
        foreach (var kind in kinds) T.DqData.Set(kind, T.DqData.GetInfo(T.DqData.Get(kind))!.New());
        DataBase.Init();
        Utl.DqData.LoadDataBaseFromDisk();
        return [.. kinds.Select(static kind => T.DqData.Get(kind)!)];
    }

    /// Restores the game's own tables, if a test has replaced them.
    public static void RestoreTables()
    {
        foreach (var table in Tables) T.DqData.Set(table.GetKind(), table);
    }

    protected override void OnCreate()
    {
        RestoreTables();
        // The bundles of other editions are not available.
        foreach (var bundle in AssetBundleR_AutoGen.AssetBundleDatas)
        {
            bundle.State = bundle.IsForThisEdition ? KZ.K.AssetBundleState.E.LoadComplete : KZ.K.AssetBundleState.E.None;
            bundle.AssetBundle = bundle.IsForThisEdition ? R.BuiltInBundles.All : null;
        }
    }
}
