using Quorvik.Core;

/// <summary>Will guide new players; until then there is nothing that anybody has still to be shown.</summary>
sealed class HxTutorialManager : SceneSingleton<HxTutorialManager>, ISingletonInitialiser<GameSaveManager>
{
    public Task<bool> Initialise(GameSaveManager save) => Task.FromResult(true);
    /// <summary>The first hour is over.</summary>
    public event Action? OnFTUECompleted { add { } remove { } }
    /// <summary>Given the tutorial.</summary>
    public event Action<string>? OnTutorialComplete { add { } remove { } }
    public bool IsFTUEComplete() => true;

    /// <summary>Ends the first hour at once; with false, all other lessons too.</summary>
    public static void CheatSkipFTUE(bool ftueOnly) { }

    /// <summary>Whatever was not noted as open.</summary>
    public bool IsTutorialCompleted(string tutorialId) => GameState.Instance.Tutorials.TutorialComplete.GetValueOrDefault(tutorialId, true);
    /// <summary>All tutorials may begin again.</summary>
    public void ResetCachedTutorialIDs() { }
    public static void SendFunnelEvent(HxFunnelSteps.FunnelSteps step, string details) { }
    /// <summary>The place of a step in the lessons, from 1.</summary>
    public int GetBarrelRacingFunnelStepProgression(BarrelRacingFunnelSteps.FunnelSteps step) =>
        Array.IndexOf(Enum.GetValues<BarrelRacingFunnelSteps.FunnelSteps>(), step);
    public int GetFlagChaseFunnelStepProgression(FlagChaseFunnelSteps.FunnelSteps step) =>
        Array.IndexOf(Enum.GetValues<FlagChaseFunnelSteps.FunnelSteps>(), step);
    public int GetTraitUpgradeFunnelStepProgression(TraitUpgradeFunnelSteps.FunnelSteps step) =>
        Array.IndexOf(Enum.GetValues<TraitUpgradeFunnelSteps.FunnelSteps>(), step);
    public int GetTradingFunnelStepProgression(TradingFunnelSteps.FunnelSteps step) =>
        Array.IndexOf(Enum.GetValues<TradingFunnelSteps.FunnelSteps>(), step);
}
