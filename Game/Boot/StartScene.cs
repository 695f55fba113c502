using Quorvik.Core;
using Quorvik.TreeFlowManager;

/// <summary>Where the program begins: the flow, which then opens everything else.</summary>
static class StartScene
{
    [Scene("Start")]
    static void Build(Scene scene)
    {
        if (Driver.IsOn)
        {
            FlowCommands.Add();
            LevelCommands.Add();
            RideCommands.Add();
            Game.Strip.AddCommand();
        }
        scene.Add(new("Flow")
        {
            new HxFlowManager
            {
                FlowMachine = Tree(),
                BootLoadingScreen = HxFlowManager.BOOT_LOADING_SCREEN,
                RestartLoadingScreen = HxFlowManager.BOOT_LOADING_SCREEN,
                InitialStates = [new(PlatformUtility.Platform.Everything, "TitleScreen")],
            },
        });
    }

    static FlowMachine Tree() => new(new("Root")
    {
        new FlowState("Boot", new SceneStateBehaviour("Boot"))
        {
            new FlowTrigger("Game"),
            new FlowState("TitleScreen"),
            new FlowState("Game", new HxGameSceneStateBehaviour("Game") { WhenUnloaded = SceneStateBehaviour.UnloadBehaviour.UnloadUnusedAssets })
            {
                new FlowTrigger("Reload", "TitleScreen"),
                new FlowTrigger("ReturnToGame", "Game"),
            },
        },
    });
}
