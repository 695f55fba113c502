using Quorvik.Core.Logging;

/// <summary>Runs the collected power-ups until their time is over.</summary>
sealed class PowerUpManager : AGameplaySystem
{
    readonly List<APowerUp> m_runningPowerUps = [];

    public event Action<PickupItem>? OnPowerupCollected;

    public IReadOnlyList<APowerUp> RunningPowerUps => m_runningPowerUps;

    static PowerUpSettings Settings => BalancingSettings.Instance.PowerUps;

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Middle;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => GameplaySystemFlag.Init | GameplaySystemFlag.Update;

    public void OnPowerUpCollect(PickupItem pickup)
    {
        switch (pickup.PickupType)
        {
            case PickupItem.PickupItemType.FreezeTimer: FreezeTimerCollect(); break;
            case PickupItem.PickupItemType.SpeedBoost: SpeedBoostCollect(); break;
            default: Log.Error(LogID.GAMEPLAY_SYSTEMS, "Unhandled or invalid power up type: {0}", pickup.PickupType); break;
        }
        OnPowerupCollected?.Invoke(pickup);
    }

    public void SpeedBoostCollect()
    {
        Audio.Once(GameSounds.Find(GameSounds.SpeedBoost));
        StartNewPowerUp<PowerUpSpeedBoost>(Settings.SpeedBoostDuration);
    }

    public void FreezeTimerCollect()
    {
        Audio.Once(GameSounds.Find(GameSounds.TimeFrozen));
        StartNewPowerUp<PowerUpFreezeTimer>(Settings.FreezeTimerDuration);
    }

    /// <summary>Starts a power-up. If it is already running, its time starts again. With a negative duration it never ends.</summary>
    public void StartNewPowerUp<T>(float duration) where T : APowerUp, new()
    {
        var powerUp = m_runningPowerUps.Find(static one => one is T);
        if (powerUp == null)
        {
            powerUp = new T();
            powerUp.Start(Settings);
            m_runningPowerUps.Add(powerUp);
        }
        (powerUp.TimeRemaining, powerUp.InfiniteDuration) = (duration, duration < 0);
    }

    public override void UpdateSystem()
    {
        for (int i = m_runningPowerUps.Count - 1; i >= 0; i--)
        {
            var powerUp = m_runningPowerUps[i];
            powerUp.Update();
            if (powerUp.InfiniteDuration || (powerUp.TimeRemaining -= Clock.Delta) > 0) continue;
            powerUp.Stop();
            m_runningPowerUps.RemoveAt(i);
        }
    }
}
