using System.Formats.Tar;
using System.IO.Compression;

namespace Engine;

/// Downloads bundles, which are archives (.tar.gz), and stores them in the player's folder. Each version has a folder of its own.
public sealed class WebBundles : Bundles
{
    const int Timeout = 120_000, MaxSize = 256 << 20;

    /// The last download of each bundle.
    readonly Dictionary<string, Loading<Bundle>> _downloads = [];

    static string FolderOf(string address, UInt128 version) =>
        Path.Combine(Folders.Bundles, $"{Path.GetFileNameWithoutExtension(address)}-{version:x32}");

    public override bool IsStored(string address, UInt128 version) => Directory.Exists(FolderOf(address, version));

    public override Loading<Bundle> Load(string address, UInt128 version)
    {
        var folder = FolderOf(address, version);
        if (Directory.Exists(folder)) return new Loading<Bundle>().Finish(new StoredBundle(folder));
        if (_downloads.TryGetValue(folder, out var before) && !before.Done) return before;
        var loading = _downloads[folder] = new();
        Web.Get(address, Timeout).Completed = request => Task.Run(() => Unpack(request, folder, loading));
        return loading;
    }

    /// The folder gets its name only when it is complete. No archive can write files outside of it.
    static void Unpack(Request request, string folder, Loading<Bundle> loading)
    {
        var unfinished = $"{folder}.{Guid.NewGuid():n}";
        try
        {
            if (request.State != RequestState.Finished || request.Status != 200)
                throw new IOException($"{request.Address}: {request.State} {request.Status} {request.Error}");
            Directory.CreateDirectory(unfinished);
            // Unpack everything in memory first, so that a damaged archive is noticed before any file is written.
            using var archive = new LimitedStream(MaxSize);
            using (var packed = new GZipStream(new MemoryStream(request.Body), CompressionMode.Decompress)) packed.CopyTo(archive);
            archive.Position = 0;
            // Links could lead out of the folder, and pipes could block the game.
            using (var reader = new TarReader(archive, leaveOpen: true))
                while (reader.GetNextEntry() is { } entry)
                    if (entry.EntryType is not (TarEntryType.RegularFile or TarEntryType.V7RegularFile or TarEntryType.Directory))
                        throw new InvalidDataException($"{entry.Name} is not a file");
            archive.Position = 0;
            TarFile.ExtractToDirectory(archive, unfinished, overwriteFiles: false);
            Directory.Move(unfinished, folder);
            loading.Finish(new StoredBundle(folder));
        }
        catch (Exception failure)
        {
            // The download has to end, whatever went wrong.
            try
            {
                if (Directory.Exists(unfinished)) Directory.Delete(unfinished, recursive: true);
            }
            finally
            {
                loading.Finish(null, failure.Message);
            }
        }
    }

    sealed class StoredBundle(string folder) : Bundle(folder)
    {
        readonly string _folder = folder;

        public override TThing? Get<TThing>(string name) where TThing : class =>
            (TThing?)Resources.Read(typeof(TThing), Path.Combine(_folder, Path.GetFileName(name)));
    }
}
