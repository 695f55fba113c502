using Quorvik.Core;

/// <summary>Will offer the time trials.</summary>
sealed class TimeTrialManager : SceneSingleton<TimeTrialManager>, ISingletonInitialiser
{
    public enum TimeTrialTypes { UNKNOWN = -1, TargetTime = 1, Countdown = 2 }

    /// <summary>Given the course and the fifths of stars, when the reward is given.</summary>
    public event Action<TimeTrialDef, int>? OnTimeTrialCompleted;

    public void TellCompleted(TimeTrialDef course, int starIncrements) => OnTimeTrialCompleted?.Invoke(course, starIncrements);

    public Task<bool> Initialise() => Task.FromResult(true);

    /// <summary>Will offer other courses.</summary>
    public void RefreshAvailableTrials() { }
}
