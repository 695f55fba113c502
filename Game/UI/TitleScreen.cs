using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;

/// <summary>The door between the start of the game and the game: nobody stays here, the boot screen covers it.</summary>
sealed class TitleScreen : HxWindow
{
    [Scene("TitleScreen")]
    static void Build(Scene scene) => scene.AddScreen(
        new TitleScreen { MusicType = AudioManager.MusicTypes.Boot, AmbienceType = AudioManager.AmbienceTypes.Boot },
        new Box("Cover") { new Image { Colour = Palette.Leather } });

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        if (RestartFlowHandler.IsRestarting) return;
        Log.Info(LogID.BOOT, "TitleScreen continuing to MainHub");
        if (HxDeepLinkManager.Instance.HandleDeepLinkOnBoot()) return;
        FlowManager.Instance.EnqueueTrigger("MenuFrameOverlay", true, HxFlowManager.BOOT_LOADING_SCREEN);
        FlowManager.Instance.EnqueueTrigger("MainHubScreen", true, HxFlowManager.BOOT_LOADING_SCREEN);
    }
}
