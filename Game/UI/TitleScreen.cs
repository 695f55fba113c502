using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;

/// <summary>
/// The title screen between the start and the main hub. New players see the intro from here. For others it stays covered by the loading
/// screen.
/// </summary>
sealed class TitleScreen : HxWindow
{
    readonly string m_introCutsceneTrigger = "IntroCutsceneScreen";
    readonly float m_introCutsceneDelay = 2;

    [Scene("TitleScreen")]
    static void Build(Scene scene) => scene.AddScreen(
        new TitleScreen { MusicType = AudioManager.MusicTypes.Boot, AmbienceType = AudioManager.AmbienceTypes.Boot },
        new Box("Cover") { LoadingScenes.Cover() });

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        if (RestartFlowHandler.IsRestarting) return;
        if (!HxTutorialManager.Instance.IsTutorialCompleted(Lessons.Film))
        {
            Log.Info(LogID.BOOT, "Launching intro cutscene");
            LaunchIntroCutscene().Forget();
            return;
        }
        Log.Info(LogID.BOOT, "Intro cutscene tutorial step complete, TitleScreen continuing to MainHub");
        if (HxDeepLinkManager.Instance.HandleDeepLinkOnBoot()) return;
        EnqueueTrigger("MenuFrameOverlay", true, HxFlowManager.BOOT_LOADING_SCREEN);
        EnqueueTrigger("MainHubScreen", true, HxFlowManager.BOOT_LOADING_SCREEN);
    }

    /// <summary>Shows the title for a moment before the intro.</summary>
    async Task LaunchIntroCutscene()
    {
        await Loop.Delay(m_introCutsceneDelay, TimeKind.Real, DestroyToken);
        FlowManager.Instance.ReliableTrigger(m_introCutsceneTrigger, true, HxFlowManager.TRANSITION_LOADING_SCREEN);
    }
}
