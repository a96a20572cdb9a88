using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// Packs of things that a game can also fetch later. Here every pack ships with the game, each as a folder of built-in things.
public class Bundles
{
    /// Where bundles come from; another source can take its place.
    public static Bundles Source { get; set; } = new();

    /// The same text always gives the same version.
    public static UInt128 VersionOf(string text) => BinaryPrimitives.ReadUInt128BigEndian(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    /// Whether the others can be asked yet.
    public virtual bool Ready => true;

    /// Whether this version lies here already, so that loading it needs no download.
    public virtual bool Holds(string address, UInt128 version) => true;

    /// The folder has the last word of the address, without what follows a dot: ".../albumbg.3" is bundles/albumbg.
    public virtual Loading<Bundle> Load(string address, UInt128 version) =>
        new Loading<Bundle>().Finish(new($"bundles/{Path.GetFileNameWithoutExtension(address)}"));
}

/// A loaded pack. It stays for the run.
public class Bundle(string folder)
{
    /// A sprite or a sound by its exact name; null if there is none.
    public virtual TThing? Get<TThing>(string name) where TThing : class => Resources.Get<TThing>($"{folder}/{name}");
}
