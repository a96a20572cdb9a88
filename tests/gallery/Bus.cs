using KZ;
using static T.IDqData;

namespace Gallery;

/// What every screen finds when it opens, for scenes without the whole game: events and signals, the tables, and all pictures and voices by name.
public sealed class Bus : Behaviour
{
    static readonly T.IDqData[] Tables = ReadTables();

    public static SceneObject Make() => new("bus", new Api.Events(), new S.EventManager(), new AssetBundleR(), new Bus());

    static T.IDqData[] ReadTables()
    {
        DataBase.Init();
        Utl.DqData.LoadDataBaseFromDisk();
        return [.. Enumerable.Range((int)Kind.Db_Min + 1, Kind.Db_End - Kind.Db_Min - 1).Select(kind => T.DqData.Get((Kind)kind)!)];
    }

    protected override void OnCreate()
    {
        foreach (var table in Tables) T.DqData.Set(table.GetKind(), table);
        foreach (var bundle in AssetBundleR_AutoGen.AssetBundleDatas) (bundle.State, bundle.AssetBundle) = (KZ.K.AssetBundleState.E.LoadComplete, R.MadeBundles.All);
        Start(EndFrames());
    }

    /// As GameManager does it.
    static IEnumerator<Pause> EndFrames()
    {
        while (true)
        {
            yield return Pause.EndOfFrame;
            Api.Events.UpdateAtLastFrame();
            Api.Process.UpdateAtLastFrame();
        }
    }
}
