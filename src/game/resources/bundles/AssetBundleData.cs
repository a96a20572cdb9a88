namespace KZ.K
{
    public static class AssetBundleState
    {
        public enum E { None = -1, Loading, LoadComplete, LoadFail }
    }

    public static class AssetBundleLoadStrategy
    {
        /// StreamAsset is a file beside the program, CDN the server for bundles.
        public enum E { None = -1, StreamAsset, CDN }
    }

    /// The editions, numbered like KZ.App.K.Publisher.
    public static class Publisher
    {
        public enum E { None, QuorvelGames, Venko, Sarvo }
    }
}

namespace KZ
{
    /// A bundle in the table, and the state of its loading.
    public sealed class AssetBundleData(K.AssetBundleR.E kind, string version, K.Publisher.E publisher, float fileByteSize)
    {
        const float Kilo = 1 / 1024f;

        public Bundle? AssetBundle { get; internal set; }
        public K.AssetBundleState.E State { get; internal set; } = K.AssetBundleState.E.None;
        public string Version => version;

        /// The bundle's name on the server.
        public string DownloadURLSuffx { get; } = kind.ToString().ToLowerInvariant() + (version == "" ? "" : $".{version}");

        /// None stands for all editions.
        public K.Publisher.E Publisher => publisher;
        public K.AssetBundleLoadStrategy.E LoadStrategy => K.AssetBundleLoadStrategy.E.CDN;
        public K.AssetBundleR.E Kind => kind;

        /// True if loading has ended, even if it failed.
        public bool IsCompleteLoad => State is K.AssetBundleState.E.LoadComplete or K.AssetBundleState.E.LoadFail;

        public float FileByteSize => fileByteSize;
        public float FileKByteSize => fileByteSize * Kilo;
        public float FileMByteSize => fileByteSize * Kilo * Kilo;

        public bool IsForThisEdition => publisher == K.Publisher.E.None || (int)publisher == (int)App.Act.Publisher;
    }
}
