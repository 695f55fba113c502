using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.Core.Time;

/// <summary>The time that all timers of the game follow; setting the machine's clock ahead does not move it.</summary>
sealed class HxTimeKeeper : SimpleSingleton<HxTimeKeeper>, ISingletonInitialiser<GameSaveManager>
{
    TimeKeeperModel? m_timeKeeperModel;
    int m_lastUpdatedFrame = -1;
    long m_cachedReliableTime = -1;

    public bool IsInitialised => m_timeKeeperModel != null;

    public Task<bool> Initialise(GameSaveManager save)
    {
        m_timeKeeperModel = GameState.Instance.TimeKeeper;
        CorrectOffset(m_timeKeeperModel);
        CountdownClock.Keeper = GetReliableTimeSinceEpoch;
        Log.Info(LogID.BOOT, "Initialise HxTimeKeeper finished");
        return Task.FromResult(true);
    }

    /// <summary>Whole seconds since 1970, the same all through a frame.</summary>
    public long GetReliableTimeSinceEpoch()
    {
        if (Clock.Frame == m_lastUpdatedFrame) return m_cachedReliableTime;
        m_lastUpdatedFrame = Clock.Frame;
        return m_cachedReliableTime = ClockReading.Now.ClockTime - (m_timeKeeperModel?.ClockTimeOffset ?? 0);
    }

    public DateTime GetReliableDateTimeSinceEpoch() => GetReliableTimeSinceEpoch().ToDateTime();

    /// <summary>The save manager passes it on before it saves.</summary>
    public void OnApplicationFocus(bool focus)
    {
        if (m_timeKeeperModel is not { } model) return;
        if (focus) CorrectOffset(model);
        else (model.CurrentClockTime, model.CurrentSystemTime, model.BootId) = ClockReading.Now;
    }

    public override void Dispose()
    {
        CountdownClock.Keeper = null;
        base.Dispose();
    }

    static void CorrectOffset(TimeKeeperModel model)
    {
        if (model.CurrentClockTime > 0)
            model.ClockTimeOffset = ClockReading.Now.OffsetSince(
                new(model.CurrentClockTime, model.CurrentSystemTime, model.BootId), model.ClockTimeOffset);
    }
}
