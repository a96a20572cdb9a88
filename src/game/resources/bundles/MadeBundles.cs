namespace R;

/// The bundles that come with the game: their pictures are drawn and their voices made when they are first asked for.
public sealed class MadeBundles : Bundles
{
    /// One holds everything, whatever it is called.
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
