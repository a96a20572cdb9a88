using KZ;
using T.SubId;
using Kind = KZ.K.AssetBundleR.E;
using State = KZ.K.AssetBundleState.E;

/// Loads all bundles of this edition before the game begins.
public sealed partial class AssetBundleManager : S.Manager<AssetBundleManager>
{
    public const string SignalKey = "AddtionalDataDownload";
    const string SeasonBundleName = "DQ_KR_Season{0:D3}", SarvoBundleName = "Sarvo_JP_Season{0:D3}";

    static readonly List<Kind> NotDownloadList = [];
    static float DownloadCount, _downloadPercent;

    protected override void OnFirstFrame() => Api.Process.SendSignal<AssetBundleManager>();

    static AssetBundleData Data(Kind kind) => AssetBundleR_AutoGen.AssetBundleDatas[KZ.K.AssetBundleR.ToIndex(kind)];

    /// The bundles of this edition that are not loaded yet. The lobby's bundle is never used.
    static IEnumerable<AssetBundleData> PendingBundles => AssetBundleR_AutoGen.AssetBundleDatas.Where(static data =>
        data.Kind != Kind.LobbyMain && data.IsForThisEdition && data.State != State.LoadComplete);

    /// Returns true if nothing has to be downloaded.
    public bool CheckDownloadAllList()
    {
        NotDownloadList.Clear();
        NotDownloadList.AddRange(PendingBundles.Select(static data => data.Kind).Where(static kind => !AssetBundleR.IsCashing(kind)));
        return NotDownloadList.Count == 0;
    }

    /// In megabytes.
    public static double GetDownloadDataSize() => Math.Round(NotDownloadList.Sum(static kind => (double)Data(kind).FileMByteSize), 2);

    /// Loads all bundles that are stored on this device at the same time, and downloads the others one after the other.
    /// Stops at the first failure, and sets G.IsDoneDownLoad to false.
    public IEnumerator<Pause> LoadAllAssetBundle()
    {
        while (!Bundles.Source.IsReady) yield return Pause.Frame;
        DownloadCount = 0;
        var wanted = PendingBundles.ToArray();
        var stored = wanted.Where(static data => AssetBundleR.IsCashing(data.Kind)).ToHashSet();
        foreach (var data in stored) AssetBundleR.LoadAssetBundle(data.Kind);
        foreach (var data in wanted)
        {
            if (!stored.Contains(data)) AssetBundleR.LoadAssetBundle(data.Kind);
            while (!data.IsCompleteLoad) yield return Pause.Frame;
            if (data.State == State.LoadFail)
            {
                G.IsDoneDownLoad = false;
                yield break;
            }
            if (NotDownloadList.Contains(data.Kind)) IncreaseDowndLoadCount();
        }
    }

    public static void IncreaseDowndLoadCount()
    {
        DownloadCount++;
        _downloadPercent = NotDownloadList.Count == 0 ? 1 : DownloadCount / NotDownloadList.Count;
    }

    public static float GetDowndLoadPercent() => _downloadPercent;

    public static bool IsLoadedBundle(Kind kind) => Data(kind) is { State: State.LoadComplete, IsForThisEdition: true };

    /// Returns None for a season without a bundle. The names of one edition's bundles start at 0.
    public static Kind GetSeasonBundleEnum(int season)
    {
        var isSarvo = KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo;
        var name = isSarvo ? string.Format(SarvoBundleName, season - 1) : string.Format(SeasonBundleName, season);
        return KZ.K.AssetBundleR.GetByName(name);
    }

    /// Loads the guardian that the player has chosen for the lobby before all others.
    public static IEnumerator<Pause> LoadDownloadedGuardianAssetBundle()
    {
        while (!Bundles.Source.IsReady) yield return Pause.Frame;
        var id = Api.Disk.GetInt("Representation", 0);
        yield return Pause.Frame;
        if (!Api.Unit.IsValidId(id)) yield break;
        Api.Id.FromId(id, out T.Unit.Type type, out var index);
        if (type != T.Unit.Type.가디언) yield break;
        if (GetMainGuardianAssetBundleData(index, Api.Disk.GetInt("Costume", 0)) is not { IsForThisEdition: true } data) yield break;
        AssetBundleR.LoadAssetBundle(data.Kind);
        while (!data.IsCompleteLoad) yield return Pause.Frame;
    }

    public static AssetBundleData? GetMainGuardianAssetBundleData(int unitIndex, int costumeIndex)
    {
        if (costumeIndex < 2) return KZ.R.GuardianRSprites.AssetBundleData;
        var pattern = Api.Id.GetSubProperty(UnitLoadResource.MapGuardian)!.ResourcePathType!;
        var path = R.LoadResource.GetUnitPath(pattern, UnitLoadResource.MapGuardian, unitIndex, costumeIndex, 0);
        return R.LoadResource.GetAssetBundleData(path);
    }
}
