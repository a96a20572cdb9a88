using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// Packages of sprites and sounds that a game can also download later. This class finds each of them in a folder that ships with the game.
public class Bundles
{
    /// Where bundles come from. It can be replaced, for example by WebBundles.
    public static Bundles Source { get; set; } = new();

    /// Returns the same version for the same text.
    public static UInt128 VersionOf(string text) => BinaryPrimitives.ReadUInt128BigEndian(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    /// Whether the other methods can be called yet.
    public virtual bool IsReady => true;

    /// Whether this version is stored on this machine, so that loading it needs no download.
    public virtual bool IsStored(string address, UInt128 version) => true;

    /// The last part of the address, without its extension, is the name of the folder: ".../albumbg.3" is bundles/albumbg.
    public virtual Loading<Bundle> Load(string address, UInt128 version) =>
        new Loading<Bundle>().Finish(new($"bundles/{Path.GetFileNameWithoutExtension(address)}"));
}

/// A loaded package. It stays loaded until the game ends.
public class Bundle(string folder)
{
    /// Returns the sprite or sound with exactly this name, or null.
    public virtual TThing? Get<TThing>(string name) where TThing : class => Resources.Get<TThing>($"{folder}/{name}");
}
