/*
 * Checks the order in which the manager loads the bundles of an edition, how it reacts to
 * failures, and whether each asset key leads to its own bundle. A fake source replaces storage and
 * server: it finishes each load one frame later and records the requests and the highest number of
 * loads in progress. Other bundles put their own name into each asset they return, which shows
 * where a lookup ended. The bundle data is static, so it is emptied before and after each test,
 * and between the two halves of one.
 */
using KZ;
using Xunit;
using Kind = KZ.K.AssetBundleR.E;
using State = KZ.K.AssetBundleState.E;

namespace Checks;

public class BundleLoadChecks : Files.DataFolderTest
{
    readonly Bundles _usual = Bundles.Source;
    readonly FakeBundles _fakeBundles = new();
    readonly AssetBundleManager _manager;

    /// Returns bundles with any asset, some frames after the request. Counts the simultaneous downloads.
    sealed class FakeBundles : Bundles
    {
        /// <summary>
        /// Both sets hold the last part of an address, such as "dq_kr_season001". Stored only
        /// changes the answer of IsStored; Load treats stored and other bundles alike.
        /// </summary>
        internal readonly HashSet<string> Stored = [], Broken = [];
        internal readonly List<string> Requests = [];
        internal int Pending, MaxPending;

        public override bool IsStored(string address, UInt128 version) => Stored.Contains(Path.GetFileName(address));

        public override Loading<Bundle> Load(string address, UInt128 version)
        {
            var name = Path.GetFileName(address);
            var loading = new Loading<Bundle>();
            Requests.Add(name);
            // Pending rises here and falls a frame later, so loads requested in the same frame
            // overlap and raise the maximum, while loads that wait for each other keep it at 1.
            MaxPending = Math.Max(MaxPending, ++Pending);
            Loop.PostToNextFrame(() =>
            {
                Pending--;
                // A null result is what makes the load a failure.
                loading.Finish(Broken.Contains(name) ? null : new FullBundle(name), "broken");
            });
            return loading;
        }
    }

    /// <summary>
    /// Has an asset for every name, so a lookup in the wrong bundle does not give null but a name
    /// with the wrong prefix. It creates a Sprite if one is asked for and otherwise a Sound, which
    /// the cast turns into null for unrelated types.
    /// </summary>
    sealed class FullBundle(string bundle) : Bundle("")
    {
        public override TThing? Get<TThing>(string name) where TThing : class =>
            (typeof(TThing) == typeof(Sprite)
                ? (object)new Sprite($"{bundle}/{name}", new PictureFile(""))
                : new Sound($"{bundle}/{name}", [])) as TThing;
    }

    public BundleLoadChecks()
    {
        EventBus.Begin();
        foreach (var data in AssetBundleR_AutoGen.AssetBundleDatas) (data.State, data.AssetBundle) = (State.None, null);
        Headless.Make(new AssetBundleR());
        _manager = Headless.Make(new AssetBundleManager());
        Bundles.Source = _fakeBundles;
    }

    public override void Dispose()
    {
        Bundles.Source = _usual;
        foreach (var data in AssetBundleR_AutoGen.AssetBundleDatas) (data.State, data.AssetBundle) = (State.None, null);
        base.Dispose();
    }

    /// <summary>
    /// Counts over the bundles of all editions, although a load only covers those of the current
    /// one.
    /// </summary>
    static int Loaded => AssetBundleR_AutoGen.AssetBundleDatas.Count(static data => data.State == State.LoadComplete);

    /// <summary>
    /// Loads everything and returns the number of frames this took. The inner coroutine sets done
    /// only after the manager's coroutine has ended, whether the load succeeded or gave up;
    /// reaching the limit fails the test.
    /// </summary>
    int Run(int limit = 1000)
    {
        // Must be true at the start, since the tests read a false value afterwards as a failed
        // load.
        G.IsDoneDownLoad = true;
        var done = false;
        IEnumerator<Pause> Load()
        {
            yield return _manager.Start(_manager.LoadAllAssetBundle());
            done = true;
        }
        _manager.Start(Load());
        var frames = 0;
        for (; !done && frames < limit; frames++) Headless.Run();
        Assert.True(done);
        return frames;
    }

    [Fact]
    public void Stored_bundles_are_loaded_together_and_others_downloaded_one_by_one()
    {
        foreach (var data in AssetBundleR_AutoGen.AssetBundleDatas) _fakeBundles.Stored.Add(data.DownloadURLSuffx);
        Assert.True(_manager.CheckDownloadAllList());
        // Each load takes a frame, so 73 loads one after another could not end within 5 frames.
        Assert.InRange(Run(), 1, 5);
        Assert.Equal((true, 73), (G.IsDoneDownLoad, Loaded));

        // Empties the data as in a new start. The maximum must be cleared too, because the first
        // half raised it by loading in parallel.
        foreach (var data in AssetBundleR_AutoGen.AssetBundleDatas) (data.State, data.AssetBundle) = (State.None, null);
        _fakeBundles.Stored.Clear();
        _fakeBundles.MaxPending = 0;
        Assert.False(_manager.CheckDownloadAllList());
        Run();
        Assert.Equal((true, 73, 1, 1f), (G.IsDoneDownLoad, Loaded, _fakeBundles.MaxPending, AssetBundleManager.GetDowndLoadPercent()));
    }

    [Fact]
    public void Loading_stops_at_a_bundle_that_fails_three_times_and_can_be_repeated()
    {
        _manager.CheckDownloadAllList();
        // The third bundle in the loading order, so two succeed before it and the progress stays
        // at 2 / 73.
        _fakeBundles.Broken.Add("dq_kr_season001");
        Run();
        // The two common bundles before it were loaded, and no later one was requested.
        Assert.Equal((false, 2, 2 / 73f), (G.IsDoneDownLoad, Loaded, AssetBundleManager.GetDowndLoadPercent()));
        // The three attempts follow each other directly, and after the last one nothing else is
        // requested.
        Assert.Equal(["albumbg.3", "background.1", "dq_kr_season001", "dq_kr_season001", "dq_kr_season001"], _fakeBundles.Requests);
        _fakeBundles.Broken.Clear();
        // Run sets the flag again, and the load now gets past the repaired bundle to reach all 73.
        Run();
        Assert.Equal((true, 73), (G.IsDoneDownLoad, Loaded));
    }

    /// Keys of sets with many bundles must find the right bundle, and the asset with the name of the key.
    [Fact]
    public void Every_key_returns_its_own_asset()
    {
        foreach (var data in AssetBundleR_AutoGen.AssetBundleDatas)
        {
            data.State = State.LoadComplete;
            data.AssetBundle = new FullBundle(data.Kind.ToString());
        }
        // Collects every mismatch, so one wrong key does not hide the others.
        var wrong = new List<string>();
        // Looks up each key directly and, if its name allows, by number, and expects "bundle/key"
        // both times. The expected bundle comes from GetAssetBundleData, so this proves that the
        // two lookups agree with it; the cases at the end pin some bundles by name.
        void CheckKeys<TKey>(Type lookup, TKey[] keys, Func<TKey, string?> find, Func<TKey, AssetBundleData?> bundle)
            where TKey : struct, Enum
        {
            foreach (var key in keys)
            {
                var name = key.ToString();
                var expected = $"{bundle(key)?.Kind}/{key}";
                if (find(key) != expected) wrong.Add($"{name} is {find(key)}");
                // A name that ends in a number can also be found by this number.
                if (name.Split('_') is not [var group, var digits]) continue;
                // Only names with exactly one underscore get here: Guardian_14020 calls
                // Get_Guardian(14020). The part after the underscore must be a number, or parsing
                // throws. The result is dynamic because it may be a Sprite or a Sound, and both
                // have a Name.
                var byNumber = (dynamic?)lookup.GetMethod($"Get_{group}")!.Invoke(null, [int.Parse(digits)]);
                if (byNumber?.Name != expected) wrong.Add($"{name} by its number is {byNumber?.Name}");
            }
        }
        CheckKeys(typeof(KZ.R.Sprite), KZ.K.Sprite.Kinds, key => KZ.R.Sprite.Get(key)?.Name, KZ.R.Sprite.GetAssetBundleData);
        CheckKeys(typeof(KZ.R.Quorvel), KZ.K.Quorvel.Kinds, key => KZ.R.Quorvel.Get(key)?.Name, KZ.R.Quorvel.GetAssetBundleData);
        CheckKeys(typeof(KZ.R.Sarvo), KZ.K.Sarvo.Kinds, key => KZ.R.Sarvo.Get(key)?.Name, KZ.R.Sarvo.GetAssetBundleData);
        CheckKeys(typeof(KZ.R.BG), KZ.K.BG.Kinds, key => KZ.R.BG.Get(key)?.Name, KZ.R.BG.GetAssetBundleData);
        CheckKeys(typeof(KZ.R.Voice), KZ.K.Voice.Kinds, key => KZ.R.Voice.Get(key)?.Name, KZ.R.Voice.GetAssetBundleData);
        Assert.Empty(wrong);

        // Each case is a label, the result and the expected name, written out by hand. They show
        // that one number can lead to different bundles (14020 in two editions), that numbers are
        // padded with zeros (1003 becomes Story_01003, 107017 becomes master_0107017), and that
        // unknown numbers, foreign keys and names outside a group give null.
        Cases.AssertAll(
            ("a season's guardian", KZ.R.Quorvel.Get_Guardian(14020)?.Name, "DQ_KR_Season005/Guardian_14020"),
            ("the same guardian in another edition", KZ.R.Sarvo.Get_Guardian(14020)?.Name, "Sarvo_JP_Season000/Guardian_14020"),
            ("a guardian of another season", KZ.R.DQ_KR_Season001RSprites.Get_Guardian(14020), null),
            ("a face", KZ.R.ComicStoryFaceRSprites.Get_Story(1003)?.Name, "ComicStoryFace/Story_01003"),
            ("the hero", KZ.R.Voice.Get_master(107017)?.Name, "PirelVoice/master_0107017"),
            ("an unknown voice line", KZ.R.Voice.Get_master(105000), null),
            ("a negative number", KZ.R.Voice.Get_guardian(-1), null),
            ("no key", KZ.R.Sprite.Get(KZ.K.Sprite.E.None), null),
            ("a key of another set", KZ.R.BG.GetAssetBundleData((KZ.K.BG.E)(int)Kind.Guardian), null),
            ("a group", AssetBundleR_AutoGen.GetSprite(KZ.K.RSprites.E.StoreRSprites, "HeroCard")?.Name, "LobbyMain/HeroCard"),
            ("not in the group", AssetBundleR_AutoGen.GetSprite(KZ.K.RSprites.E.StoreRSprites, "Empty"), null),
            ("by number as text", AssetBundleR_AutoGen.GetSprite(KZ.K.RSprites.E.StoreRSprites, "0"), null));
    }
}
