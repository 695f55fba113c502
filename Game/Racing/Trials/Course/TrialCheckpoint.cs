/// <summary>One gate. The next one shines and notices the horse; those after it are only to be seen.</summary>
sealed class TrialCheckpoint : Component
{
    public const string GateLayer = "TimeTrialCheckpoint", MissedLayer = "TimeTrialMissed";

    /// <summary>What the horse touches, in the gate and beside it.</summary>
    public required SceneObject Colliders { get; init; }
    public required MeshRenderer ArchMesh { get; init; }
    /// <summary>Only the last gate shows it.</summary>
    public required SceneObject FinishLine { get; init; }
    /// <summary>Of the next gate, and of those after it.</summary>
    public required Material CurrentMaterial { get; init; }
    public required Material FutureMaterial { get; init; }
    public required WayfindableComponent Wayfindable { get; init; }
    /// <summary>Null for a course by day.</summary>
    public SceneObject? Lamps { get; init; }
    /// <summary>Seconds that a gate is still there after it was passed.</summary>
    public float CheckpointDisappearTimer { get; init; } = 0.4f;

    public bool IsFinishLine { get; private set; }

    public void SetupInitialCheckpointState(bool isFinishLine)
    {
        IsFinishLine = isFinishLine;
        Show(false);
        ArchMesh.Materials[0] = FutureMaterial;
        Colliders.Active = false;
        Wayfindable.EnableWayfindable(false);
    }

    public void ShowCheckpoint(bool isNext)
    {
        Show(true);
        ArchMesh.Materials[0] = isNext ? CurrentMaterial : FutureMaterial;
        Colliders.Active = isNext;
        Wayfindable.EnableWayfindable(isNext);
    }

    /// <summary>It was passed: the horse shimmers while it goes.</summary>
    public void HideCheckpoint(bool skipAnimations)
    {
        Colliders.Active = false;
        Wayfindable.EnableWayfindable(false);
        if (skipAnimations) Owner.Active = false;
        else Run(Disappear);
    }

    async Task Disappear(CancellationToken stop)
    {
        var horse = MountHorseManager.Instance?.PlayerHorse;
        // On again for each gate, also while the last one's shimmer is still there.
        horse?.ToggleTimeTrialVFX(false);
        horse?.ToggleTimeTrialVFX(true);
        for (float left = CheckpointDisappearTimer; left > 0; left -= Clock.Delta)
        {
            Transform.LocalScale = new(MathF.Sqrt(left / CheckpointDisappearTimer));
            await Loop.NextFrame(stop);
        }
        horse?.ToggleTimeTrialVFX(false);
        Owner.Active = false;
    }

    void Show(bool isVisible)
    {
        ArchMesh.Owner.Active = isVisible;
        FinishLine.Active = isVisible && IsFinishLine;
        Lamps?.Active = isVisible;
    }
}
