/*
 * Checks how sprite lookups behave when their bundle is unloaded, loaded, incomplete or given a
 * wrong key. The lookups go through static data, so the constructor puts a counting bundle into
 * the data of the Stage group and collects the log in a list, and Dispose puts the output back and
 * empties the data. xUnit makes a new instance for each test, so the counter and the log start at
 * zero each time. Each test that needs a state sets it itself, then compares results, messages and
 * the number of requests.
 */
using KZ;
using Xunit;
using State = KZ.K.AssetBundleState.E;

namespace Checks;

public sealed class AssetGroupChecks : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor's body, so this still holds the output that
    /// was in use before the constructor replaces it.
    /// </summary>
    readonly Action<Dev.Level, string> _output = Dev.Output;
    readonly List<string> _log = [];
    readonly CountingBundle _bundle = new();

    /// A bundle that contains only the given names, and counts the requests.
    sealed class CountingBundle() : Bundle("")
    {
        internal readonly HashSet<string> Names = [];
        internal int RequestCount;

        /// <summary>
        /// Counts before it looks, so a miss is counted too. The cast gives null if the caller asks
        /// for anything a Sprite cannot be converted to.
        /// </summary>
        public override TThing? Get<TThing>(string name) where TThing : class
        {
            RequestCount++;
            return Names.Contains(name) ? new Sprite(name, new PictureFile("")) as TThing : null;
        }
    }

    static AssetBundleData Stage => KZ.R.StageRSprites.AssetBundleData;

    public AssetGroupChecks()
    {
        Headless.Begin();
        Headless.Make(new AssetBundleR());
        Dev.Output = (_, text) => _log.Add(text);
        Stage.AssetBundle = _bundle;
    }

    public void Dispose()
    {
        Dev.Output = _output;
        Stage.State = State.None;
        Stage.AssetBundle = null;
    }

    [Theory]
    [InlineData(State.None), InlineData(State.Loading), InlineData(State.LoadFail)]
    public void Get_returns_null_and_logs_a_warning_if_the_bundle_is_not_loaded(State state)
    {
        Stage.State = state;
        Assert.Null(KZ.R.Sprite.Get_Stage(30000));
        Assert.Equal([$"리소스 StageRSprites.Stage_30000을 가져오려 할 때, Asset Bundle Stage이 로드 되지 않았다. 현재 상태 = {state}"], _log);
        // The lookup must neither start a load nor ask the bundle: the state stays as it was set
        // and the counter at 0.
        Assert.Equal((state, 0), (Stage.State, _bundle.RequestCount));
    }

    [Fact]
    public void Found_assets_are_cached_and_missing_ones_are_searched_again()
    {
        Stage.State = State.LoadComplete;
        // A miss is not remembered, so two lookups make two requests and two messages.
        for (var i = 0; i < 2; i++) Assert.Null(KZ.R.StageRSprites.Get_Stage(30000));
        Assert.Equal(Enumerable.Repeat("Asset Bundle Stage의 로드가 완료되었지만 리소스 StageRSprites.Stage_30000을 가져오지 못했다 ", 2), _log);
        _bundle.Names.Add("Stage_30000");
        var found = KZ.R.StageRSprites.Get_Stage(30000);
        Assert.NotNull(found);
        // A cached asset does not need its bundle any more.
        Stage.State = State.None;
        // The set KZ.R.Sprite returns the very object that the group found, so both share one
        // cache.
        Assert.Same(found, KZ.R.Sprite.Get_Stage(30000));
        // Three requests are two misses and one hit. The last lookup added neither a request nor a
        // message.
        Assert.Equal((3, 2), (_bundle.RequestCount, _log.Count));
    }

    [Fact]
    public void Invalid_keys_are_logged_by_groups_but_not_by_sets_of_groups()
    {
        Stage.State = State.LoadComplete;
        Assert.Null(KZ.R.StageRSprites.Get(KZ.K.StageRSprites.E.None));
        // An enum value without a name is printed as its number, hence "30" twice in the expected
        // message.
        Assert.Null(KZ.R.StageRSprites.Get((KZ.K.StageRSprites.E)30));
        string[] reports = ["None(int 값 = -1)은 Enum StageRSprites.None에 속해 있지 않는다.", "30(int 값 = 30)은 Enum StageRSprites.30에 속해 있지 않는다."];
        Assert.Equal(reports, _log);
        Assert.Null(KZ.R.Sprite.Get(KZ.K.Sprite.E.None));
        Assert.Null(KZ.R.Sprite.Get(KZ.K.Sprite.E.Bg_01000 + 1));
        foreach (var number in new[] { -1, 999, 1001, 30001, int.MaxValue }) Assert.Null(KZ.R.StageRSprites.Get_Stage(number));
        // Still the two messages from the groups: sets and unknown numbers return null silently,
        // and no invalid key reaches the bundle.
        Assert.Equal((2, 0), (_log.Count, _bundle.RequestCount));
    }

    [Fact]
    public void GetAssetBundleData_works_before_AssetBundleR_exists()
    {
        // The property is static, so reflection reads and writes it with a null target. The
        // finally block must restore it, because the instance is shared with other checks.
        var instance = typeof(AssetBundleR_AutoGen).GetProperty(nameof(AssetBundleR_AutoGen.Instance))!;
        var usual = instance.GetValue(null);
        instance.SetValue(null, null);
        try
        {
            Assert.Same(Stage, KZ.R.Sprite.GetAssetBundleData(KZ.K.Sprite.E.Stage_30000));
            Assert.Null(KZ.R.Sprite.GetAssetBundleData(KZ.K.Sprite.E.None));
        }
        finally
        {
            instance.SetValue(null, usual);
        }
    }
}
