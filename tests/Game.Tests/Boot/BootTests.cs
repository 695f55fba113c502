using Quorvik.Core;
using Quorvik.TreeFlowManager;
using static BootProgressManager.BootProgress;

public class BootTests
{
    [Fact]
    public void The_game_can_start_ride_and_restart()
    {
        using var app = new TestApp();
        KnownPlayer.Introduce();
        App.Wait(Scenes.Load("Start"));
        TestGame.Reach("MainHubScreen");
        TestGame.KeepHubQuiet();
        TestGame.Until(() => !UIInput.IgnoresEarlyPresses);
        Assert.Equal((1, BootProgressManager.BootProgress.Game, false, false),
            (BootFlow.BootCount, BootProgressManager.Progress, GameSaveManager.IsSuppressed, Pointer.IsHeld));
        Assert.Equal("Hazel", PlayerHorseManager.Instance.GetCurrentRidingHorse()?.HorseName);

        var eye = CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera)!;
        Assert.True(eye.Enabled);

        Ride(new BefriendingGameModeContext());
        Assert.True(eye.Enabled);
        var first = GameplaySystemsManager.GetSystem<GameManager>()!;
        Assert.False(first.IsGamePaused);
        SeeWhoIsNear();
        first.ExitOutOfGame();
        Assert.Equal(0, Clock.Scale);

        // The same kind of ride continues; another kind, or a changed level, needs a new one.
        Ride(new BefriendingGameModeContext());
        Assert.Same(first, GameplaySystemsManager.GetSystem<GameManager>());
        Assert.Equal(1, Clock.Scale);
        var place = SpawnPointManager.Instance.FastTravelPoints.First(point =>
            UnlocksManager.Instance.IsLocationUnlocked(point.ZoneId.ZoneMask));
        place.GotoFastTravelPoint();
        TestGame.Reach("Game");
        Ride(new OtherRide());
        Assert.NotSame(first, GameplaySystemsManager.GetSystem<GameManager>());
        Assert.InRange(Vector3.Distance(place.WorldPosition, PlayerUtils.GetTransform()!.Position), 0, 5);

        var before = RestartFlowHandler.CancelToken;
        var horses = PlayerHorseManager.Instance;
        // Notifications of this session must not appear in the next one.
        ToastsOverlay.Instance.PauseToasts(true);
        ToastsOverlay.Instance.Show(new("apple", "core.free"));
        RestartFlowHandler.RestartGame();
        RestartFlowHandler.RestartGame();
        App.Frame(3);
        TestGame.Reach("MainHubScreen");
        Assert.Equal((2, true, false),
            (BootFlow.BootCount, before.IsCancellationRequested, RestartFlowHandler.CancelToken.IsCancellationRequested));
        Assert.NotSame(horses, PlayerHorseManager.Instance);
        App.Frame(40, 0.05);
        Assert.Equal((false, 0), (ToastsOverlay.Instance.IsPaused, ToastsOverlay.Instance.Owner.Transform[0][0].Count));
        // On a fast machine, these rides take less than a second; the game logs that as an error instead of reporting them.
        Assert.DoesNotContain(app.Lines, line => line.Severity == Severity.Error && !line.Text.Contains("No end session data set"));
    }

    [Fact]
    public void If_the_hub_fails_to_open_it_can_be_tried_again()
    {
        using var app = new TestApp();
        bool fails = true;
        HxWindow.Shown += window =>
        {
            if (fails && window is MainHubScreen) throw new TimeoutException();
        };
        KnownPlayer.Introduce();
        App.Wait(Scenes.Load("Start"));
        TestGame.Until(() => GenericMessagePopup.Instance.PopupIsBusy);
        App.Frame(60);
        fails = false;
        // Selects the second answer; the first one quits the game.
        Focus.Move(Side.Right);
        Focus.Move(Side.Right);
        App.Send(new("key/Return", 1));
        App.Frame();
        App.Send(new("key/Return", 0));
        TestGame.Reach("MainHubScreen");
        Ride(new BefriendingGameModeContext());
        fails = true;
        HxWindow.Focused!.HandleCancelButton();
        TestGame.Until(() => GenericMessagePopup.Instance.PopupIsBusy);
        TestGame.Reach("Game");
        Assert.False(GameplaySystemsManager.GetSystem<GameManager>()!.IsGamePaused);
    }

    sealed class Dawdler : Component, ILevelContent
    {
        public bool IsReady => false;
    }

    [Fact]
    public void A_ride_that_fails_to_load_ends_in_the_hub()
    {
        using var app = new TestApp();
        KnownPlayer.Introduce();
        App.Wait(Scenes.Load("Start"));
        TestGame.Reach("MainHubScreen");
        TestGame.KeepHubQuiet();
        Assert.All(ZoneManager.Instance.ZonesCollection.Zones,
            zone => Assert.NotNull(ZoneManager.Instance.ZoneItemGachaTables[zone.ZoneID].GetRandomItem()));
        var dawdler = new SceneObject("Dawdler") { new Dawdler() };
        Scenes.Kept.Add(dawdler);
        Assert.True(LevelLoadingManager.Instance.EnterGame(new BefriendingGameModeContext()));
        TestGame.Until(() => GenericMessagePopup.Instance.PopupIsBusy);
        App.Frame(60);
        GenericMessagePopup.Instance.HandleCancelButton();
        TestGame.Reach("MainHubScreen");
        TestGame.Until(() => !UIInput.IgnoresEarlyPresses);
        Assert.Equal((false, GameMode.None), (Pointer.IsHeld, GameManager.GetCurrentGameMode()));
        dawdler.Destroy();
        Ride(new BefriendingGameModeContext());
    }

    [Fact]
    public void The_boot_screen_names_the_first_unfinished_stage()
    {
        Assert.Equal(VelqorLogin, BootFlow.StageOf(["CheckQualitySettings", "VelqorLogin"]));
        Assert.Equal(QualitySettings, BootFlow.StageOf(["ConsentFlow", "CheckQualitySettings"]));
        Assert.Equal(Consent, BootFlow.StageOf(["ConsentFlow"]));
        Assert.Null(BootFlow.StageOf(["Inventory"]));
    }

    [Fact]
    public void A_restart_that_is_requested_during_the_start_waits_for_its_end()
    {
        using var app = new TestApp();
        RestartFlowHandler.RestartGame();
        Assert.Equal((true, false), (RestartFlowHandler.IsRestartQueued, RestartFlowHandler.IsRestarting));
        KnownPlayer.Introduce();
        App.Wait(Scenes.Load("Start"));
        TestGame.Until(() => BootFlow.BootCount == 2);
        Assert.False(RestartFlowHandler.IsRestartQueued);
    }

    sealed class Table : SingletonDependencyManager
    {
        public static bool Works;

        protected override void OnSetupInitialiser(SingletonDependencyInitialiser initialiser) =>
            initialiser.AddCallback("Step", async () =>
        {
            await Loop.NextFrame();
            return Works ? true : throw new TimeoutException();
        });
    }

    [Scene("Shaky start")]
    static void Shaky(Scene scene) => scene.Add(new("Boot")
    {
        new BootProgressManager(), new LevelLoadingManager(), new Table().As(out var table), new BootFlow { SingletonInitialiser = table },
    });

    [Fact]
    public void A_failed_start_can_be_tried_again()
    {
        using var app = new TestApp();
        Table.Works = false;
        FlowFailure? failure = null;
        Scenes.Kept.Add(new SceneObject("Flow")
        {
            new HxFlowManager
            {
                FlowMachine = new(new FlowState("Boot", new SceneStateBehaviour("Shaky start"))),
                InitialStates = [new(PlatformUtility.Platform.Everything, "Boot")],
            },
        });
        FlowManager.Instance.OnTransitionFailed += one => failure = one;
        TestGame.Until(() => failure != null);
        Assert.Equal((false, false, 0), (Pointer.IsHeld, GameSaveManager.IsSuppressed, BootFlow.BootCount));
        Table.Works = true;
        FlowManager.Instance.TraverseToState(failure!.Target);
        TestGame.Reach("Boot");
        Assert.Equal(1, BootFlow.BootCount);
    }

    static void SeeWhoIsNear()
    {
        var (near, far) = (new ParticleSystemProximityToggle(), new ParticleSystemProximityToggle());
        var place = PlayerUtils.GetTransform()!.Position;
        Scenes.Active.Add(new("Near", place + new Vector3(30, 0, 0)) { near, new ParticleEffect().As(out var sparks) });
        Scenes.Active.Add(new("Far", place + new Vector3(70, 0, 0)) { far, new ParticleEffect().As(out var smoke) });
        Assert.False(sparks.Emitting);
        App.Frame(3);
        Assert.Equal((true, false), (sparks.Emitting, smoke.Emitting));
    }

    static void Ride(IGameModeContext mode)
    {
        // A second call during the first one changes nothing.
        bool hasRefused = false;
        void WishMore() => hasRefused = !LevelLoadingManager.Instance.EnterGame(new TimeTrialGameModeContext());
        FlowManager.Instance.OnTransitionBegin += WishMore;
        Assert.True(LevelLoadingManager.Instance.EnterGame(mode));
        TestGame.Reach("Game");
        FlowManager.Instance.OnTransitionBegin -= WishMore;
        Assert.True(hasRefused);
    }

    /// <summary>A game mode that needs its own level.</summary>
    readonly record struct OtherRide : IGameModeContext
    {
        public GameMode GetGameMode() => GameMode.Befriending;
        public bool RequiresReload() => true;
        public PlayerHorseModel? GetPlayerHorseModelOverride() => null;
    }
}
