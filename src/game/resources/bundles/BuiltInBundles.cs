namespace R;

/// The bundles that come with the game. Their pictures and voices are generated at the first request.
public sealed class BuiltInBundles : Bundles
{
    /// A single bundle is used for all names, and contains everything.
    internal static readonly Bundle All = new Made();

    public override Loading<Bundle> Load(string address, UInt128 version) => new Loading<Bundle>().Finish(All);

    sealed class Made() : Bundle("")
    {
        public override TThing? Get<TThing>(string name) where TThing : class
        {
            if (typeof(TThing) == typeof(Sprite)) return Named.Sprite(name) as TThing;
            return typeof(TThing) == typeof(Sound) ? Voices.Make(name) as TThing : null;
        }
    }
}
