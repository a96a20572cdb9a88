/*
 * Checks the path of a bundle from web server to disk to loaded assets, and the bundles that
 * belong to each edition. A fake transport serves packed archives by name and counts the requests,
 * so a test can tell a download from a read of the stored copy. The bundle data, the transport,
 * the bundle source and the publisher are all static: the constructor sets up the first three, and
 * Dispose resets them and the publisher. Loading advances only while frames run, so tests start a
 * load and then step the headless loop until it ends or a limit is reached.
 */
using System.Formats.Tar;
using System.IO.Compression;
using KZ;
using Xunit;
using Edition = KZ.App.K.Publisher;
using Kind = KZ.K.AssetBundleR.E;
using State = KZ.K.AssetBundleState.E;

namespace Checks;

public class BundleChecks : Files.DataFolderTest
{
    readonly Transport _usual = Web.Transport;
    /// <summary>
    /// Read before the constructor installs WebBundles, so Dispose can put the earlier source back.
    /// </summary>
    readonly Bundles _bundles = Bundles.Source;
    readonly FakeDownloads _server = new();

    /// A web server with these files, but without a network.
    sealed class FakeDownloads : Transport
    {
        internal readonly Dictionary<string, byte[]> Files = [];
        internal int RequestCount;

        public override void Send(Request request)
        {
            RequestCount++;
            var found = Files.TryGetValue(request.Address[(request.Address.LastIndexOf('/') + 1)..], out var file);
            request.Complete(RequestState.Finished, found ? 200 : 404, file);
        }
    }

    public BundleChecks()
    {
        EventBus.Begin();
        ResetBundles();
        Headless.Make(new AssetBundleR());
        Web.Transport = _server;
        Bundles.Source = new WebBundles();
    }

    /// <summary>
    /// The data outlives a test, so a bundle left loaded by one test would spare the next one its
    /// download.
    /// </summary>
    static void ResetBundles()
    {
        foreach (var data in AssetBundleR_AutoGen.AssetBundleDatas)
        {
            data.State = State.None;
            data.AssetBundle = null;
        }
    }

    public override void Dispose()
    {
        ResetBundles();
        Web.Transport = _usual;
        Bundles.Source = _bundles;
        // Only the edition test changes the publisher, but resetting it here also covers a test
        // that fails halfway.
        KZ.App.Act.Publisher = Edition.QuorvulGames;
        base.Dispose();
    }

    /// <summary>
    /// Builds a gzipped tar archive with one file of 5,000 bytes. Both writers are disposed before
    /// their bytes are read, because the end of the archive and the last compressed block are
    /// written on disposal. The fixed seed makes equal calls pack equal noise.
    /// </summary>
    static byte[] Pack(string file, bool hasUnknownEntry = false)
    {
        // Noise cannot be compressed.
        var noise = new byte[5000];
        new Random(1).NextBytes(noise);
        using var archive = new MemoryStream();
        using (var tar = new TarWriter(archive, leaveOpen: true))
            tar.WriteEntry(new UstarTarEntry(TarEntryType.RegularFile, file) { DataStream = new MemoryStream(noise) });
        // The archive begins with the header of its only entry, and offset 156 in a tar header is
        // the type of the entry.
        var bytes = archive.ToArray();
        // An unknown type of entry.
        if (hasUnknownEntry) bytes[156] = (byte)'M';
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest, leaveOpen: true)) gzip.Write(bytes);
        return packed.ToArray();
    }

    /// <summary>
    /// The index must be the place of Kind.Mimic in the array, since Load requests by kind but
    /// waits on this entry.
    /// </summary>
    static AssetBundleData Mimic => AssetBundleR_AutoGen.AssetBundleDatas[93];

    /// <summary>
    /// Steps frames until the load is complete, and sleeps 1 ms each time to give work outside the
    /// loop some time. After 500 tries it returns without failing, so callers must check the state
    /// themselves.
    /// </summary>
    static void Load()
    {
        AssetBundleR.LoadAssetBundle(Kind.Mimic);
        for (var tries = 0; !Mimic.IsCompleteLoad && tries < 500; tries++)
        {
            Headless.Run();
            Thread.Sleep(1);
        }
    }

    [Fact]
    public void A_bundle_is_downloaded_once_and_stored()
    {
        _server.Files["mimic"] = Pack("Mimic_00010.webp");
        Assert.False(AssetBundleR.IsCashing(Kind.Mimic));
        Load();
        Assert.Equal((State.LoadComplete, true, 1), (Mimic.State, AssetBundleR.IsCashing(Kind.Mimic), _server.RequestCount));
        // The number 10 is looked up as Mimic_00010, the only name in the archive; 11 has no file
        // there.
        Assert.NotNull(KZ.R.MimicRSprites.Get_Mimic(10));
        Assert.Null(KZ.R.MimicRSprites.Get_Mimic(11));
        // Forgets the loaded bundle but not the file on disk. The second load must then succeed
        // with the request count still at 1.
        Mimic.State = State.None;
        Mimic.AssetBundle = null;
        Load();
        Assert.Equal((State.LoadComplete, 1), (Mimic.State, _server.RequestCount));
    }

    [Fact]
    public void Simultaneous_requests_for_a_bundle_share_one_download()
    {
        _server.Files["mimic"] = Pack("Mimic_00010.webp");
        // All eight loads begin before any frame runs, so none can profit from a finished
        // download.
        Loading<Bundle>[] loadings = [.. Enumerable.Range(0, 8).Select(_ => Bundles.Source.Load("https://bundles.example/mimic", 1))];
        for (var tries = 0; !loadings.All(loading => loading.Done) && tries < 500; tries++)
        {
            Headless.Run();
            Thread.Sleep(1);
        }
        // Each caller gets a usable bundle of its own request and an empty error text.
        Assert.All(loadings, loading => Assert.Equal((true, ""), (loading.Result?.Get<Sprite>("Mimic_00010") is not null, loading.Error)));
        Assert.Equal(1, _server.RequestCount);
    }

    /// After a failure, no part of the bundle remains on the disk.
    [Theory]
    [InlineData("missing"), InlineData("cut"), InlineData("damaged"), InlineData("strange"), InlineData("../outside")]
    public void A_damaged_bundle_fails_and_can_be_downloaded_again(string how)
    {
        // The case "missing" matches no condition below, so the server has no file and answers
        // 404.
        var whole = Pack("Mimic_00010.webp");
        // Noise hardly shrinks, so 600 bytes less also cuts off the end of the packed file, not
        // just the padding of the archive.
        if (how == "cut") _server.Files["mimic"] = whole[..^600];
        if (how == "damaged")
        {
            var damaged = whole.ToArray();
            // One flipped bit in the middle keeps the length but no longer agrees with the
            // checksum that gzip stores at the end.
            damaged[damaged.Length / 2] ^= 1;
            _server.Files["mimic"] = damaged;
        }
        if (how == "strange") _server.Files["mimic"] = Pack("Mimic_00010.webp", hasUnknownEntry: true);
        // This entry name leads out of the folder of the bundle and must make the load fail.
        if (how.StartsWith("..")) _server.Files["mimic"] = Pack("../outside.webp");
        Load();
        // Every kind of damage, even a missing file, leads to three requests before the state
        // becomes LoadFail.
        Assert.Equal((State.LoadFail, 3, false), (Mimic.State, _server.RequestCount, AssetBundleR.IsCashing(Kind.Mimic)));
        Assert.Empty(Directory.Exists(Folders.Bundles) ? Directory.GetFileSystemEntries(Folders.Bundles) : []);
        _server.Files["mimic"] = whole;
        // LoadFail must not block a later load, so with the whole file the same bundle now loads.
        Load();
        Assert.Equal(State.LoadComplete, Mimic.State);
    }

    /// <summary>
    /// Each row gives an edition, its number of bundles, their download size, the bundle of season
    /// 7, a sprite that the edition has and one that it lacks. A sprite may be known in one edition
    /// and unknown in another: Guardian_26080 is found for QuorvulGames but not for Sarvo or Venko.
    /// </summary>
    [Theory]
    [InlineData(Edition.QuorvulGames, 73, 130.72, Kind.DQ_KR_Season007, "Guardian_26080", "Guardian_99020")]
    [InlineData(Edition.Sarvo, 77, 112.72, Kind.Sarvo_JP_Season006, "Guardian_31030", "Guardian_26080")]
    [InlineData(Edition.Venko, 13, 58.02, Kind.DQ_KR_Season007, "Guardian_26010", "Guardian_26080")]
    public void The_game_contains_all_bundles_of_an_edition(Edition edition, int bundles, double megabytes, Kind season,
        string known, string unknown)
    {
        KZ.App.Act.Publisher = edition;
        Bundles.Source = new R.BuiltInBundles();
        var manager = Headless.Make(new AssetBundleManager());
        Assert.True(manager.CheckDownloadAllList());
        // With the web as source nothing is stored yet, so the same check now reports missing
        // bundles, and the size to download can be read.
        Bundles.Source = new WebBundles();
        Assert.False(manager.CheckDownloadAllList());
        Assert.Equal(megabytes, AssetBundleManager.GetDownloadDataSize());
        Bundles.Source = new R.BuiltInBundles();
        // Set before the load, because a failing load clears it; it must still be true at the end.
        G.IsDoneDownLoad = true;
        manager.Start(manager.LoadAllAssetBundle());
        for (var i = 0; i < 400; i++) Headless.Run();
        Assert.True(G.IsDoneDownLoad);
        Assert.Equal(bundles, AssetBundleR_AutoGen.AssetBundleDatas.Count(data => data.State == State.LoadComplete));
        Assert.Equal(1, AssetBundleManager.GetDowndLoadPercent());
        // The pictures of a season are in the bundles of this edition, and only one edition has voices.
        Assert.Equal((known, null), (R.LoadResource.GetSprite(known)?.Name, R.LoadResource.GetSprite(unknown)));
        Assert.Equal(
            (season, edition == Edition.Sarvo),
            (AssetBundleManager.GetSeasonBundleEnum(7), AssetBundleManager.IsLoadedBundle(Kind.AruVoice)));
        Assert.Equal(edition == Edition.Sarvo, KZ.R.Voice.Get_guardian(1200001) is { Length: > .2 });
    }

    /// A bundle that returns a sound for each name, and counts the requests.
    sealed class FakeVoices() : Bundle("")
    {
        internal int RequestCount;

        public override TThing? Get<TThing>(string name) where TThing : class
        {
            RequestCount++;
            return Sound.Of(name, [0], 100) as TThing;
        }
    }

    [Fact]
    public void Every_voice_line_comes_from_the_bundle_of_its_character_and_is_cached()
    {
        // One object serves as every bundle, so its counter gives the total over all characters.
        var lines = new FakeVoices();
        foreach (var data in AssetBundleR_AutoGen.AssetBundleDatas)
        {
            data.State = State.LoadComplete;
            data.AssetBundle = lines;
        }
        foreach (var group in KZ.K.RSounds.Kinds)
            foreach (var name in Enum.GetNames(AssetBundleR_AutoGen.ToSystemEnum(group)!).Where(name => name != "None"))
            {
                var key = KZ.K.Voice.GetByName(name);
                var line = KZ.R.Voice.Get(key);
                // Replacing the suffix turns the bundle's kind into the group's name, for example
                // PirelVoice into PirelRSounds, so the key must lead to the bundle of its own
                // group.
                Assert.Equal((name, $"{group}"), (line?.Name, $"{KZ.R.Voice.GetAssetBundleData(key)?.Kind}".Replace("Voice", "RSounds")));
                Assert.Same(line, AssetBundleR_AutoGen.GetSound(group, name));
                // Skips "master_" (7 characters) or "guardian_" (9). Parsing drops leading zeros,
                // so guardian_0100001 is looked up as 100001.
                var byNumber = name[0] == 'm' ? KZ.R.Voice.Get_master(int.Parse(name[7..])) : KZ.R.Voice.Get_guardian(int.Parse(name[9..]));
                Assert.Same(line, byNumber);
            }
        // Each line was looked up three ways but requested once; the total equals the number of
        // keys.
        Assert.Equal(KZ.K.Voice.End, lines.RequestCount);
        // The same number belongs to different characters depending on the prefix: the guardian
        // line is in one bundle, the master line in another.
        Assert.Equal(Kind.SigrunVoice, KZ.R.Voice.GetAssetBundleData(KZ.K.Voice.E.guardian_0100001)?.Kind);
        Assert.Equal(Kind.PirelVoice, KZ.R.Voice.GetAssetBundleData(KZ.K.Voice.E.master_0100001)?.Kind);
        // A group does not contain the lines of other characters, and an unknown group contains none.
        Assert.Null(AssetBundleR_AutoGen.GetSound(KZ.K.RSounds.E.AimelRSounds, "guardian_0400001"));
        Assert.Null(AssetBundleR_AutoGen.GetSound(KZ.K.RSounds.E.None, "guardian_0700001"));
        Assert.Null(AssetBundleR_AutoGen.ToSystemEnum(KZ.K.RSounds.E.None));
        // The conversion to a kind answers an unknown group with None, while the conversion to an
        // enum type above answers null.
        Assert.Equal(Kind.None, AssetBundleR_AutoGen.ToAssetBundleRKind(KZ.K.RSounds.E.None));
    }
}
