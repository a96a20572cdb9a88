using State = KZ.K.AssetBundleState.E;

namespace KZ;

/// Loads bundles, with a routine for each. The caller checks the bundle's state in later frames.
public sealed class AssetBundleR : AssetBundleR_AutoGen
{
    public static class C
    {
        /// The address of the server for bundles. If it is empty, all bundles come with the game.
        public static readonly string AssetBundleDownloadURL = Servers.Address("WANDLIGHT_BUNDLES");

        public const string PathFormat = "{0}{1}/{2}", BundleVersionFormat = "{0}_{1}_{2}";
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Bundles.Source = C.AssetBundleDownloadURL == "" ? new global::R.BuiltInBundles() : new WebBundles();
    }

    const int Attempts = 3;
    const double RetryDelay = .5;

    static AssetBundleData? Find(K.AssetBundleR.E kind) =>
        K.AssetBundleR.ToIndex(kind) is >= 0 and var place ? AssetBundleDatas[place] : null;

    /// Each version has another address, from which its hash is calculated.
    public static UInt128 GetHashAndRefURL(AssetBundleData data, out string address)
    {
        var device = Device.Kind == DeviceKind.Phone ? "android" : "desktop";
        address = string.Format(C.PathFormat, C.AssetBundleDownloadURL, device, data.DownloadURLSuffx);
        return Bundles.VersionOf(address);
    }

    /// True if an older version of the game has stored the bundle without a version.
    public static bool GetIsDownloadOld(K.AssetBundleR.E kind) =>
        Find(kind) is { } data
        && Api.Disk.GetBool(string.Format(C.BundleVersionFormat, kind, data.LoadStrategy, data.Version), false);

    static (string Address, UInt128 Version) Source(AssetBundleData data)
    {
        var version = GetHashAndRefURL(data, out var address);
        return (address, GetIsDownloadOld(data.Kind) ? 0 : version);
    }

    /// True if the bundle can be loaded without a download.
    public static bool IsCashing(K.AssetBundleR.E kind) =>
        Find(kind) is { } data && Source(data) is var (address, version) && Bundles.Source.IsStored(address, version);

    public static Bundle? GetAssetBundle(K.AssetBundleR.E kind) => Find(kind)?.AssetBundle;

    /// Does nothing if the bundle is loaded or still loading. One that has failed is tried again.
    public static void LoadAssetBundle(K.AssetBundleR.E kind)
    {
        if (Find(kind) is not { } data || data.State == State.Loading || data is { State: State.LoadComplete, AssetBundle: not null })
            return;
        data.State = State.Loading;
        Instance.Start(Load(data));
    }

    static IEnumerator<Pause> Load(AssetBundleData data)
    {
        Bundle? bundle = null;
        for (var attempt = 0; attempt < Attempts && bundle is null; attempt++)
        {
            while (!Bundles.Source.IsReady) yield return Pause.Frame;
            var (address, version) = Source(data);
            var loading = Bundles.Source.Load(address, version);
            yield return Pause.Until(loading);
            bundle = loading.Result;
            if (bundle is not null) break;
            Dev.LogError($"WWW 다운로드에 에러가 생겼습니다.:{loading.Error}");
            yield return Pause.Seconds(RetryDelay);
        }
        data.AssetBundle = bundle;
        data.State = bundle is null ? State.LoadFail : State.LoadComplete;
    }
}
