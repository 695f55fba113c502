using Quorvik.Core;
using Quorvik.TreeFlowManager;
using static GameplaySystemsManager.ExecutionOrder;

public class SystemsLoopTests
{
    static readonly List<string> s_calls = [];

    sealed class Told(string name, GameplaySystemsManager.ExecutionOrder order, GameplaySystemFlag flags) : AGameplaySystem
    {
        public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => order;
        public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => flags;

        public override async Task SystemInit(IGameModeContext? mode)
        {
            s_calls.Add($"{name} begins");
            await Loop.NextFrame();
        }

        public override void OnLevelFinishedLoading() => s_calls.Add($"{name} loaded");
        public override void PreFixedUpdateSystem() => s_calls.Add($"{name} pre");
        public override void FixedUpdateSystem() => s_calls.Add($"{name} step");
        public override void UpdateSystem() => s_calls.Add($"{name} update");
    }

    [Scene("Told ride")]
    static void Ride(Scene scene) => scene.Add(new("Systems")
    {
        new Told("late", Late, GameplaySystemFlag.All).As(out var late),
        new Told("none", First, GameplaySystemFlag.None).As(out var none),
        new Told("early", Early, GameplaySystemFlag.Init | GameplaySystemFlag.FixedUpdate).As(out var early),
        new GameplaySystemsManager(late, none, early),
    });

    [Fact]
    public void Gameplay_systems_are_called_in_their_order_and_not_while_paused()
    {
        using var app = new TestApp();
        s_calls.Clear();
        Scenes.Kept.Add(new SceneObject("Flow")
        {
            new HxFlowManager
            {
                FlowMachine = new(new FlowState("Ride", new SceneStateBehaviour("Told ride"))),
                InitialStates = [new(PlatformUtility.Platform.Everything, "Ride")],
            },
        });
        Assert.Equal(["early begins", "late begins"], s_calls);
        while (FlowManager.Instance.IsTransitioning) App.Frame();
        Assert.Equal(["early loaded", "late loaded"], s_calls[2..4]);
        s_calls.Clear();
        App.Frame(1, Clock.Step);
        Assert.Equal(["early pre", "late pre", "early step", "late step", "late update"], s_calls);
        Assert.NotNull(GameplaySystemsManager.GetSystem<Told>());
        GameplaySystemsManager.Instance.PauseGameplaySystems(true);
        s_calls.Clear();
        App.Frame(3);
        Assert.Empty(s_calls);
    }
}
