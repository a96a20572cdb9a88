using KZ;
using static T.IDqData;

namespace Gallery;

/// What the start of the game has loaded before any screen opens: the tables, and all pictures and voices by name.
public sealed class Stock : Behaviour
{
    static readonly T.IDqData[] Tables = ReadTables();

    internal static SceneObject Make() => new("stock", new AssetBundleR(), new Stock());

    static T.IDqData[] ReadTables()
    {
        var kinds = Enum.GetValues<Kind>().Where(static kind => kind is > Kind.Db_Min and < Kind.Db_End).ToArray();
        // A test may have left tables of its own.
        foreach (var kind in kinds) T.DqData.Set(kind, T.DqData.GetInfo(T.DqData.Get(kind))!.New());
        DataBase.Init();
        Utl.DqData.LoadDataBaseFromDisk();
        return [.. kinds.Select(static kind => T.DqData.Get(kind)!)];
    }

    /// The game's own tables, whatever others have put into their place.
    public static void ShowTables()
    {
        foreach (var table in Tables) T.DqData.Set(table.GetKind(), table);
    }

    protected override void OnCreate()
    {
        ShowTables();
        // Those of other editions are not there.
        foreach (var bundle in AssetBundleR_AutoGen.AssetBundleDatas)
        {
            bundle.State = bundle.IsForThisEdition ? KZ.K.AssetBundleState.E.LoadComplete : KZ.K.AssetBundleState.E.None;
            bundle.AssetBundle = bundle.IsForThisEdition ? R.MadeBundles.All : null;
        }
    }
}
