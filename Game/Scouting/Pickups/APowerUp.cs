/// <summary>Base class of effects that last for a limited time.</summary>
abstract class APowerUp
{
    public bool InfiniteDuration { get; set; }
    /// <summary>In seconds.</summary>
    public float TimeRemaining { get; set; }

    public virtual void Start(PowerUpSettings settings) { }
    public virtual void Update() { }
    public virtual void Stop() { }
}

/// <summary>The horse runs at its fastest gait. When the effect ends, the gait isn't reduced.</summary>
sealed class PowerUpSpeedBoost : APowerUp
{
    public override void Start(PowerUpSettings settings)
    {
        // Sets the gait that the player asks for; otherwise the horse would slow down again at once.
        if (MountHorseManager.Instance is { } player)
            player.HorseController.SetTargetGaitIndex(player.PlayerHorse.HorseController.ForwardGaits.Count - 1);
        GameHUD.Current?.PowerUpsUI.ShowSpeedBoost(true);
    }

    public override void Stop() => GameHUD.Current?.PowerUpsUI.ShowSpeedBoost(false);
}

/// <summary>Stops the clock of a countdown.</summary>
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
