/// <summary>A checkpoint with flags. Riders who reach it take a flag; those who find none are eliminated.</summary>
sealed class FlagCheckpoint : Component
{
    public event Action<int>? OnFlagObtained;
    public event Action? OnPlayerObtainedFlag, OnPlayerEliminated;

    /// <summary>The radius within which a rider has reached it, in metres.</summary>
    public float CheckpointRadius { get; init; } = 5;
    /// <summary>Half of the gate's width, in metres.</summary>
    public float DistanceFromCentre { get; init; } = 4;
    /// <summary>The visible flags; the last one is taken first.</summary>
    public IReadOnlyList<SceneObject> Flags { get; init; } = [];

    /// <summary>In metres along the course.</summary>
    public float DistanceOnTrack { get; private set; }
    public float DistanceFromLastCheckpoint { get; private set; }
    public float PreviousCheckpointDistance => DistanceOnTrack - DistanceFromLastCheckpoint;

    public Vector3 Left { get; private set; }
    public Vector3 Right { get; private set; }
    public int CollectableFlags { get; private set; }
    public int CollectedFlags { get; private set; }
    public int RemainingFlags => CollectableFlags - CollectedFlags;
    public bool HasFlagsAvaialble => CollectableFlags != CollectedFlags;

    public void UpdateTrackDistance(float totalDistance, float checkpointDistance) =>
        (DistanceOnTrack, DistanceFromLastCheckpoint) = (totalDistance, checkpointDistance);

    /// <summary>Restores all flags.</summary>
    public void Setup(int flagCount)
    {
        (CollectableFlags, CollectedFlags) = (flagCount, 0);
        var aside = Transform.Right * DistanceFromCentre;
        (Left, Right) = (Transform.Position - aside, Transform.Position + aside);
        ShowFlags();
    }

    public void CollectFlag()
    {
        CollectedFlags++;
        ShowFlags();
        OnFlagObtained?.Invoke(RemainingFlags);
    }

    public void RaisePlayerObtained() => OnPlayerObtainedFlag?.Invoke();
    public void RaisePlayerEliminated() => OnPlayerEliminated?.Invoke();

    void ShowFlags()
    {
        for (int i = 0; i < Flags.Count; i++) Flags[i].Active = i < RemainingFlags;
    }
}
