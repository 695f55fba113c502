using Quorvik.Assets;
using Quorvik.Core;
using Quorvik.StandIns;

/// <summary>Players stay in the experiment groups that they were first assigned to.</summary>
public class ExperimentTests
{
    [Fact]
    public void A_player_keeps_the_variant_that_was_assigned_first()
    {
        using var app = new TestApp();
        var first = Start(("Trail", " early "), ("Saddle", ""), ("FTUEFlow", "TimeTrialOnly"), ("Control", "false"));
        Assert.Equal("Control~Trail~Saddle~FTUEFlow false~early~no_test~TimeTrialOnly", $"{first.QemTests} {first.QemVersions}");
        Assert.Equal(["FALSE", "false", "early", "TimeTrialOnly"], first.GetCurrentABVersions());

        // A player who was in no group of a test may still be assigned to one.
        var later = Start(("Trail", "late"), ("Saddle", "blue"), ("Control", "TRUE"));
        Assert.Equal("early blue TimeTrialOnly", $"{later.TestVersions["Trail"]} {later.TestVersions["Saddle"]} "
            + later.TestVersions["FTUEFlow"]);
    }

    [Fact]
    public void Players_in_the_control_group_take_part_in_no_experiment()
    {
        using var app = new TestApp();
        Start(("Control", " True "), ("Trail", "early"));
        var again = Start(("Trail", "early"));
        Assert.Equal(("Control~FTUEFlow", "True~DressUpThenTimeTrial"), (again.QemTests, again.QemVersions));
        Assert.Equal(1, Service.Fetches);
    }

    [Fact]
    public void An_experiment_can_replace_design_tables()
    {
        using var app = new TestApp();
        var writer = new BundleWriter();
        writer.Add("StartingItemTable@early", """[{"itemID": "carrot", "amount": 77}]""");
        string path = Path.Combine(app.Folder, "early.bundle");
        writer.Save(path);
        Bundle.OpenNow(path);
        Scenes.Kept.Add(new SceneObject("Tables") { new BalancingManager() });
        App.Wait(AssetBundleManager.Initialise());
        App.Wait(BalancingManager.Instance.Initialise(Start(("Trail", "early"))));
        Assert.Equal(77, Assert.Single(BalancingManager.Get<StartingItemTable>().Rows).Amount);
    }

    /// <summary>Starts the manager as the game does it.</summary>
    static ABTestingManager Start(params (string, string)[] remote)
    {
        SimpleSingletons.DestroyAll();
        if (!HxVelqorManager.Exists) Scenes.Kept.Add(new SceneObject("Backend") { new HxVelqorManager { AutoInit = false } });
        ConsentServices.RemoteConfiguration = () => new Service(remote);
        App.Wait(ABTestingManager.Instance.Initialise());
        return ABTestingManager.Instance;
    }

    sealed class Service((string Name, string Version)[] remote) : IRemoteConfiguration
    {
        public static int Fetches { get; private set; }

        public RemoteValues AppConfig { get; private set; } = new(ConfigOrigin.Default, []);

        public void SetEnvironmentID(string id) { }
        public void SetCustomUserID(string id) { }

        public Task<RemoteValues> FetchConfigs(object userAttributes, object appAttributes)
        {
            Fetches++;
            var values = new OrderedDictionary<string, string>();
            foreach (var (name, version) in remote) values[name] = version;
            return Task.FromResult(AppConfig = new(ConfigOrigin.Remote, values));
        }

        [AtStart]
        static void Reset() => Fetches = 0;
    }
}
