/// <summary>Raises one event for the results of all races and style shows.</summary>
/// <param name="ended">
/// Arguments: the game mode, the score in fifths of stars, and the ID of the horse. After a race, the ID is NoHorse, which stands for the
/// riding horse.
/// </param>
sealed class GameModeResults(Action<GameMode, int, long> ended)
{
    public void Listen()
    {
        TimeTrialManager.Instance.OnTimeTrialCompleted += OnTimeTrialCompleted;
        DressUpCompManager.Instance.OnSubmittedCompCollected += OnSubmittedCompCollected;
        FlagChaseManager.Instance.OnFlagChaseCompleted += OnFlagChaseCompleted;
        BarrelRacingManager.Instance.OnBarrelRacingFlowCompleted += OnBarrelRacingCompleted;
    }

    public void StopListening()
    {
        if (TimeTrialManager.Exists) TimeTrialManager.Instance.OnTimeTrialCompleted -= OnTimeTrialCompleted;
        if (DressUpCompManager.Exists) DressUpCompManager.Instance.OnSubmittedCompCollected -= OnSubmittedCompCollected;
        if (FlagChaseManager.Exists) FlagChaseManager.Instance.OnFlagChaseCompleted -= OnFlagChaseCompleted;
        if (BarrelRacingManager.Exists) BarrelRacingManager.Instance.OnBarrelRacingFlowCompleted -= OnBarrelRacingCompleted;
    }

    void OnTimeTrialCompleted(TimeTrialDef course, int stars) => ended(GameMode.TimeTrials, stars, HorseModel.NoHorse);
    void OnFlagChaseCompleted(FlagChaseRaceDef race, int stars) => ended(GameMode.FlagChase, stars, HorseModel.NoHorse);
    void OnBarrelRacingCompleted(BarrelRaceDef course, int stars) => ended(GameMode.BarrelRacing, stars, HorseModel.NoHorse);
    void OnSubmittedCompCollected(DressUpCompsModel.SubmittedDressUpComp entry, int stars) =>
        ended(GameMode.StyleEvent, stars, entry.HorseID);
}
