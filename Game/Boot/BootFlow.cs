using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;
using static BootProgressManager;

/// <summary>Starts the whole game when the boot state is entered, and again after a soft restart.</summary>
sealed class BootFlow : Component, IStatePushHandler, IStatePopHandler
{
    public required HxSingletonInitialiser SingletonInitialiser { get; init; }

    /// <summary>How often the game has started in this process.</summary>
    public static int BootCount { get; private set; }
    public static bool IsFirstBoot => BootCount == 0;

    public async Task OnPush(FlowContext context)
    {
        using var noSaves = new GameSaveManager.SuppressGameSaveScope();
        RestartFlowHandler.Initialise();
        Log.Info(LogID.BOOT, "BootFlow started");
        while (await Start() is { } problem) await Explain(problem);
        BootProgressManager.Instance.SetBootProgress(BootProgress.Game);
        Log.Info(LogID.BOOT, "BootFlow finished");
        BootCount++;
        if (RestartFlowHandler.IsRestartQueued) RestartFlowHandler.RestartGame();
    }

    public Task OnPop(FlowContext context) => LevelLoadingManager.Instance.UnloadLevelScenes();

    /// <summary>The boot screen names the first of these that still runs.</summary>
    internal static BootProgress? StageOf(IReadOnlyList<string> running) =>
        running.ContainsValue(HxSingletonInitialiser.VELQOR_LOGIN) ? BootProgress.VelqorLogin
        : running.ContainsValue(HxSingletonInitialiser.QUALITY_SETTINGS) ? BootProgress.QualitySettings
        : running.ContainsValue(HxSingletonInitialiser.CONSENT_FLOW_ID) ? BootProgress.Consent
        : null;

    /// <summary>What went wrong, in words for the player; null when all is ready.</summary>
    async Task<string?> Start()
    {
        BootProgressManager.Instance.SetBootProgress(BootProgress.Singletons);
        try
        {
            return await SingletonInitialiser.Run(SingletonDependencyProgress) ? null : "A part of the game could not be started.";
        }
        catch (BootException problem) { return problem.Message; }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Exception(LogID.BOOT, "{0}", error);
            return $"A part of the game could not be started: {error.Message}";
        }
    }

    async Task Explain(string problem)
    {
        App.Alert("Ashgrove Dale", problem);
        App.Quit();
        await Loop.Until(static () => false, DestroyToken);
    }

    static void SingletonDependencyProgress(float progress, IReadOnlyList<string> incompleteStates)
    {
        if (StageOf(incompleteStates) is { } stage) BootProgressManager.Instance.SetBootProgress(stage);
    }

    [AtStart]
    static void Reset() => BootCount = 0;
}
