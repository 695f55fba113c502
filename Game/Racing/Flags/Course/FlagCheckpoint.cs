/// <summary>A post with flags on the way of a chase. Whoever comes within its reach takes one; who finds none is out.</summary>
sealed class FlagCheckpoint : Component
{
    public event Action<int>? OnFlagObtained;
    public event Action? OnPlayerObtainedFlag, OnPlayerEliminated;

    /// <summary>Metres within which somebody has arrived, and from the middle to either side of the gate.</summary>
    public float CheckpointRadius { get; init; } = 5;
    public float DistanceFromCentre { get; init; } = 4;
    /// <summary>What is seen of the flags, the last to be taken first.</summary>
    public IReadOnlyList<SceneObject> Flags { get; init; } = [];

    /// <summary>Metres along the way from the start, and from the post before.</summary>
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

    /// <summary>All flags hang there again.</summary>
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

    public void TellPlayerObtained() => OnPlayerObtainedFlag?.Invoke();
    public void TellPlayerEliminated() => OnPlayerEliminated?.Invoke();

    void ShowFlags()
    {
        for (int i = 0; i < Flags.Count; i++) Flags[i].Active = i < RemainingFlags;
    }
}
