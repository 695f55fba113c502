using Quorvik.Core;

/// <summary>Will guide new players; until then there is nothing that anybody has still to be shown.</summary>
sealed class HxTutorialManager : SceneSingleton<HxTutorialManager>, ISingletonInitialiser<GameSaveManager>
{
    public Task<bool> Initialise(GameSaveManager save) => Task.FromResult(true);
    /// <summary>The first hour is over.</summary>
    public event Action? OnFTUECompleted { add { } remove { } }
    public bool IsFTUEComplete() => true;
    public bool IsTutorialCompleted(string tutorialId) => true;
    public static void SendFunnelEvent(HxFunnelSteps.FunnelSteps step, string details) { }
}
