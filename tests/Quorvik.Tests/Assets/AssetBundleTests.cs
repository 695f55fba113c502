using Quorvik.Assets;

namespace Quorvik.Tests.Assets;

public class AssetBundleTests
{
    [Fact]
    public void A_bundle_stays_loaded_as_long_as_it_or_a_dependent_bundle_is_in_use()
    {
        using var shelf = new BundleShelf();
        shelf.Put("A", "B", "C");
        shelf.Put("B", "E");
        shelf.Put("C");
        shelf.Put("D", "B");
        shelf.Put("E");
        shelf.Open();

        Load("A", "A.bundle", "D");
        Assert.Equal("ABCDE", BundleShelf.Loaded("ABCDE"));
        BundleShelf.Manager.UnloadAssetBundle("A");
        Assert.Equal("ABCDE", BundleShelf.Loaded("ABCDE"));
        BundleShelf.Manager.UnloadAssetBundle("A");
        Assert.Equal("BDE", BundleShelf.Loaded("ABCDE"));
        BundleShelf.Manager.UnloadAssetBundle("D");
        BundleShelf.Manager.UnloadAssetBundle("D");
        Assert.Equal("", BundleShelf.Loaded("ABCDE"));
    }

    [Fact]
    public void Releasing_a_bundle_while_it_loads_unloads_it()
    {
        using var shelf = new BundleShelf();
        shelf.Put("A");
        shelf.Open();
        BundleShelf.Manager.LoadAssetBundle("A");
        BundleShelf.Manager.UnloadAssetBundle("A");
        App.Wait(Loop.Until(() => !BundleShelf.Manager.IsAssetBundleLoadingOrLoaded("A")).AsTask());
    }

    [Fact]
    public void After_a_failure_a_bundle_can_be_loaded_again()
    {
        using var shelf = new BundleShelf();
        string path = shelf.Put("A"), aside = path + ".aside";
        shelf.Open();
        File.Move(path, aside);
        BundleShelf.Manager.LoadAssetBundle("A");
        Assert.Null(Hello("A"));
        File.Move(aside, path);
        BundleShelf.Manager.LoadAssetBundle("A");
        Assert.Equal("I am A.", Hello("A"));
        // The first request also releases the bundle, without an effect on the second one.
        BundleShelf.Manager.UnloadAssetBundle("A");
        Assert.Equal("I am A.", Hello("A"));
    }

    [Fact]
    public void Loading_a_missing_bundle_ends_with_an_error()
    {
        using var shelf = new BundleShelf();
        shelf.Put("A", "Lost");
        shelf.Open();
        Assert.Null(BundleShelf.Manager.LoadAssetAsync<string>("A", "Hello"));
        Load("A");
        Assert.Null(Hello("A"));
        Assert.Contains(shelf.Errors, error => error.Contains("There is no bundle Lost."));
    }

    [Fact]
    public void A_preload_scope_waits_for_the_manager_and_can_be_released_at_any_time()
    {
        using var shelf = new BundleShelf();
        shelf.Put("A", "B");
        shelf.Put("B");
        shelf.Put("C");
        var scope = new AssetBundlePreloadScope("Test");
        foreach (string name in (string[])["A", "B", "A", "Missing"]) scope.AddAssetBundle(name);
        var loading = scope.LoadAssetBundles();
        App.Frame(5);
        Assert.Equal((ScopeState.Loading, 0f), (scope.State, scope.Progress));
        scope.AddAssetBundle("C");
        shelf.Open();
        App.Wait(loading);
        Assert.Equal((ScopeState.Loaded, 1f, "AB"), (scope.State, scope.Progress, BundleShelf.Loaded("ABC")));
        scope.UnloadAssetBundles();
        Assert.Equal("", BundleShelf.Loaded("ABC"));

        _ = scope.LoadAssetBundles();
        scope.UnloadAssetBundles();
        scope.UnloadAssetBundles();
        App.Wait(Loop.Until(() => !BundleShelf.Manager.IsAssetBundleLoadingOrLoaded("A")).AsTask());
        Assert.Equal(ScopeState.None, scope.State);
    }

    [Fact]
    public void Bundles_are_loaded_from_the_place_given_in_the_list()
    {
        using var shelf = new BundleShelf();
        shelf.Put("Here", "Left-out");
        shelf.Put("Left-out");
        string pack = Path.Combine(shelf.Folder, "packs", "On_demand");
        string file = BundleShelf.Put(pack, "On.demand", "I am on demand.");
        shelf.WriteDescription($$$"""
            [{"name": "Here", "loadInMemory": true}, {"name": "Left-out", "distribution": {"embedded": "None"}},
                {"name": "On.demand", "hash": "{{{Bundle.HashOf(file)}}}", "needs": [], "distribution": {"embedded": "OnDemand"}},
                {"name": "Lost", "hash": "", "needs": [], "distribution": {"embedded": "FastFollow"}}]
            """);
        shelf.Open();
        var manager = BundleShelf.Manager;
        Assert.Equal((true, false), (manager.IsAssetBundleCached("Here"), manager.IsAssetBundleCached("On.demand")));
        foreach (string name in (string[])["Here", "Left-out", "On.demand", "Lost"]) manager.LoadAssetBundle(name);
        Assert.Equal(("I am Here.", "I am on demand."), (Hello("Here"), Hello("On.demand")));
        Assert.Equal((null, null), (Hello("Left-out"), Hello("Lost")));
        Assert.Equal((true, true), (manager.IsAssetBundleCached("On.demand"), manager.IsBundleExcluded("Left-out")));
        Assert.Contains(shelf.Errors, error => error.Contains("Cannot load excluded asset bundle in this build!: Left-out"));
        Assert.Contains(shelf.Errors, error => error.Contains("AssetPack Download Failed"));
    }

    [Fact]
    public void A_newer_version_of_the_game_loads_newer_asset_packs()
    {
        using var shelf = new BundleShelf();
        Assert.Equal("I am old.", Delivered("I am old.", new(2027, 6, 1)));
        using (new TestApp(shelf.Restart())) Assert.Equal("I am new.", Delivered("I am new.", new(2027, 7, 1)));

        string? Delivered(string text, DateTime baked)
        {
            string file = BundleShelf.Put(Path.Combine(shelf.Folder, "packs", "Extra"), "Extra", text);
            File.SetLastWriteTimeUtc(file, baked);
            string hash = Bundle.HashOf(file);
            shelf.WriteDescription(
                $$$"""[{"name": "Extra", "hash": "{{{hash}}}", "needs": [], "distribution": {"embedded": "OnDemand"}}]""");
            shelf.Open();
            BundleShelf.Manager.LoadAssetBundle("Extra");
            return Hello("Extra");
        }
    }

    [Fact]
    public void With_a_damaged_definition_local_bundles_can_still_be_loaded()
    {
        using var shelf = new BundleShelf();
        shelf.Put("A");
        File.WriteAllText(Path.Combine(shelf.Folder, "assetbundlemanager-def"), "rubbish");
        shelf.Open();
        Load("A");
        Assert.Equal("I am A.", Hello("A"));
    }

    sealed class Reading : AssetBundleLoadOperation
    {
        readonly ManualResetEvent m_hasStopped = new(false);
        public bool HasStopped => m_hasStopped.WaitOne(0);
        protected override float RunningProgress => 0;
        protected override Task BeginAsync() => Task.CompletedTask;

        public override WaitHandle TerminateThread()
        {
            _ = Task.Delay(50).ContinueWith(_ => m_hasStopped.Set());
            return m_hasStopped;
        }
    }

    [Fact]
    public void The_game_ends_after_its_reading_threads()
    {
        var (reading, finished) = (new Reading(), new Reading());
        using (new TestApp())
        {
            AssetBundleLoader.Instance.AddThreadedPendingLoadOperation(finished);
            AssetBundleLoader.Instance.AddThreadedPendingLoadOperation(reading);
            AssetBundleLoader.Instance.RemoveThreadedPendingLoadOperation(finished);
        }
        Assert.Equal((true, false), (reading.HasStopped, finished.HasStopped));
    }

    [Fact]
    public void Without_any_bundle_the_start_fails()
    {
        using var shelf = new BundleShelf();
        App.Wait(Open());
        Assert.False(AssetBundleManager.Exists);

        async Task Open() => Assert.False(await AssetBundleManager.Initialise(shelf.Folder));
    }

    static void Load(params string[] names)
    {
        var scope = new AssetBundlePreloadScope("Load");
        foreach (string name in names) BundleShelf.Manager.LoadAssetBundle(name);
        foreach (string name in names) scope.AddAssetBundle(name);
        // Waits for all bundles, then releases its own requests.
        App.Wait(scope.LoadAssetBundles());
        scope.UnloadAssetBundles();
    }

    static string? Hello(string bundle)
    {
        var operation = BundleShelf.Manager.LoadAssetAsync<string>(bundle, "Hello")!;
        App.Wait(operation.WaitForCompletion());
        Assert.Equal(1, operation.Progress);
        return operation.GetAsset();
    }
}
