using Quorvik.Core;
using Quorvik.TreeFlowManager;

/// <summary>The progress of the start, for the boot screen.</summary>
sealed class BootProgressManager : SceneSingleton<BootProgressManager>, IStateProgressHandler
{
    public enum BootProgress { Start, Singletons, VelqorLogin, QualitySettings, Consent, Game }

    public static BootProgress Progress { get; private set; }

    /// <summary>0 to 1.</summary>
    public float LoadingProgress => (float)Progress / (int)BootProgress.Game;

    public void SetBootProgress(BootProgress stage) => Progress = stage;

    protected override void OnCreate()
    {
        base.OnCreate();
        SetBootProgress(BootProgress.Start);
    }

    [AtStart]
    static void Reset() => Progress = BootProgress.Start;
}
