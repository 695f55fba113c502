/// <summary>Something that works for a while.</summary>
abstract class APowerUp
{
    public bool InfiniteDuration { get; set; }
    /// <summary>Seconds.</summary>
    public float TimeRemaining { get; set; }

    public virtual void Start(PowerUpSettings settings) { }
    public virtual void Update() { }
    public virtual void Stop() { }
}

/// <summary>The horse runs as fast as it can; nobody holds it back when that is over.</summary>
sealed class PowerUpSpeedBoost : APowerUp
{
    public override void Start(PowerUpSettings settings)
    {
        // The rider asks for it, or he would take it back at once.
        if (MountHorseManager.Instance is { } player)
            player.HorseController.SetTargetGaitIndex(player.PlayerHorse.HorseController.ForwardGaits.Count - 1);
        GameHUD.Current?.PowerUpsUI.ShowSpeedBoost(true);
    }

    public override void Stop() => GameHUD.Current?.PowerUpsUI.ShowSpeedBoost(false);
}

/// <summary>The clock of a countdown stands still.</summary>
sealed class PowerUpFreezeTimer : APowerUp
{
    static TimeTrialToyManager? Trial => GameplaySystemsManager.GetSystem<TimeTrialToyManager>();
    static bool IsCountdown(TimeTrialToyManager trial) => trial.CurrentTrialType == TimeTrialManager.TimeTrialTypes.Countdown;

    public override void Start(PowerUpSettings settings)
    {
        if (Trial is { TrialRunning: true } trial && IsCountdown(trial)) trial.CountdownTimerFrozen = true;
    }

    public override void Stop()
    {
        if (Trial is { } trial && (trial.TrialRunning || IsCountdown(trial))) trial.CountdownTimerFrozen = false;
    }
}
