/// <summary>Will be the player in a flag chase.</summary>
static class FlagChaseRaceAgentPlayer
{
    /// <summary>Given the flag that was collected, and the next one.</summary>
    public static event Action<FlagCheckpoint, FlagCheckpoint?>? OnCheckpointReached;

    public static void TellCheckpointReached(FlagCheckpoint collected, FlagCheckpoint? next) =>
        OnCheckpointReached?.Invoke(collected, next);

    [AtStart]
    static void Reset() => OnCheckpointReached = null;
}

/// <summary>Will be a flag on the way.</summary>
sealed class FlagCheckpoint : Component;
