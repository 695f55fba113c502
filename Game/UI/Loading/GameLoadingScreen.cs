using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;
using Quorvik.Windows;

/// <summary>Covers the way into a ride until everything that the player will see is there.</summary>
sealed class GameLoadingScreen : LoadingScreen
{
    readonly List<ILevelContent> m_contents = [];

    /// <summary>Seconds after which the ride is given up.</summary>
    public float LongestWait { get; init; } = 30;

    /// <summary>Whatever the way leads to, what was done until here is kept.</summary>
    protected override void OnShow(FlowContext context)
    {
        base.OnShow(context);
        if (GameSaveManager.Exists) GameSaveManager.Instance.Save();
    }

    protected override async Task OnBeforeHide(FlowContext context)
    {
        if (context.TargetActiveState?.Name != "Game") return;
        using (LevelLoadingManager.Instance.LeaveOutPictures())
        {
            if (!await WaitForLevel())
            {
                await GiveUp();
                return;
            }
            // First what the menus have left, found beside the game: their pictures go in the frames after. Then what the loading has.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
            await EnvironmentPagingManager.LoadUnderCover(DestroyToken);
        }
        // The first picture takes longer than all others.
        await Loop.EndOfFrame(DestroyToken);
        Memory.GiveBack();
    }

    async Task<bool> WaitForLevel()
    {
        double until = Clock.Now + LongestWait;
        while (!IsLevelReady())
        {
            if (Clock.Now > until) return false;
            await Loop.NextFrame(DestroyToken);
        }
        return true;
    }

    bool IsLevelReady()
    {
        m_contents.Clear();
        Scenes.FindAll(m_contents);
        foreach (var content in m_contents)
            if (!content.IsReady) return false;
        return true;
    }

    static async Task GiveUp()
    {
        Log.Error(LogID.HX_CORE, "The level did not get ready in time.");
        var problem = GenericMessagePopupContext.GenericError(networkError: false, canContinue: true, canRetry: false);
        await GenericMessagePopup.Instance.ShowMessage(problem);
        // The title leads on to the hub.
        FlowManager.Instance.EnqueueTrigger("TitleScreen", true, HxFlowManager.BOOT_LOADING_SCREEN);
    }
}

/// <summary>A part of the level that needs time after its scene is there: the horse, the rider.</summary>
interface ILevelContent
{
    bool IsReady { get; }
}
