using Hx.Settings;
using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;
using static BootProgressManager;

/// <summary>Starts the whole game when the boot state is entered, and again after a soft restart.</summary>
sealed class BootFlow : Component, IStatePushHandler, IStatePopHandler
{
    public required SingletonDependencyManager SingletonInitialiser { get; init; }

    /// <summary>How often the game has started in this process.</summary>
    public static int BootCount { get; private set; }
    public static bool IsFirstBoot => BootCount == 0;

    public async Task OnPush(FlowContext context)
    {
        // The game can't start without answers of the backend; the player may retry without limit.
        using var retry = new VelqorRequestForceRetryScope(true);
        using var noSaves = new GameSaveManager.SuppressGameSaveScope();
        RestartFlowHandler.Initialise();
        ShowIn(FullScreenSetting());
        // After a soft restart this is already registered.
        Display.ModeWanted -= Choose;
        Display.ModeWanted += Choose;
        Log.Info(LogID.BOOT, "BootFlow started");
        BootProgressManager.Instance.SetBootProgress(BootProgress.Singletons);
        await StartAll();
        BootProgressManager.Instance.SetBootProgress(BootProgress.Game);
        Log.Info(LogID.BOOT, "BootFlow finished");
        BootCount++;
        if (RestartFlowHandler.IsRestartQueued) RestartFlowHandler.RestartGame();
    }

    public Task OnPop(FlowContext context) => LevelLoadingManager.Instance.UnloadLevelScenes();

    /// <summary>The stage that the boot screen names: the first of these that still runs.</summary>
    internal static BootProgress? StageOf(IReadOnlyList<string> running) =>
        running.ContainsValue(HxSingletonInitialiser.VELQOR_LOGIN) ? BootProgress.VelqorLogin
        : running.ContainsValue(HxSingletonInitialiser.QUALITY_SETTINGS) ? BootProgress.QualitySettings
        : running.ContainsValue(HxSingletonInitialiser.CONSENT_FLOW_ID) ? BootProgress.Consent
        : null;

    /// <summary>A failure leaves the boot state, and the flow offers the player another try.</summary>
    async Task StartAll()
    {
        try
        {
            if (!await SingletonInitialiser.Run(SingletonDependencyProgress))
                throw new InvalidOperationException("A part of the game could not be started.");
        }
        catch
        {
            SimpleSingletons.DestroyAll();
            throw;
        }
    }

    static SettingsItem FullScreenSetting() =>
        SettingsManager.RegisterSettingChangeListener(SettingsGroupType.Advanced, AdvancedConfigType.FullScreen, ShowIn);

    static void Choose(WindowMode mode) => FullScreenSetting().SetValue(mode == WindowMode.Full);

    static void ShowIn(SettingsItem fullScreen) => Display.Mode = fullScreen.BoolValue ? WindowMode.Full : WindowMode.Window;

    static void SingletonDependencyProgress(float progress, IReadOnlyList<string> incompleteStates)
    {
        if (StageOf(incompleteStates) is { } stage) BootProgressManager.Instance.SetBootProgress(stage);
    }

    [AtStart]
    static void Reset() => BootCount = 0;
}
