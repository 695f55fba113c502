/// <summary>A gate. The next gate is highlighted and detects the horse; later ones are only visible.</summary>
sealed class TrialCheckpoint : Component
{
    public const string GateLayer = "TimeTrialCheckpoint", MissedLayer = "TimeTrialMissed";

    /// <summary>The trigger areas in the gate and beside it.</summary>
    public required SceneObject Colliders { get; init; }
    public required MeshRenderer ArchMesh { get; init; }
    /// <summary>Only visible at the last gate.</summary>
    public required SceneObject FinishLine { get; init; }
    /// <summary>The materials for the next gate and for later ones.</summary>
    public required Material CurrentMaterial { get; init; }
    public required Material FutureMaterial { get; init; }
    public required WayfindableComponent Wayfindable { get; init; }
    /// <summary>Null for courses at daytime.</summary>
    public SceneObject? Lamps { get; init; }
    /// <summary>
    /// How long a passed gate remains, in seconds. The camera follows some metres behind the rider and has passed it by then, too.
    /// </summary>
    public float CheckpointDisappearTimer { get; init; } = 1.2f;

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

    /// <summary>Called when the gate was passed; an effect appears around the horse while the gate disappears.</summary>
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
        // Restarted for each gate, because the effect of the previous one may still be visible.
        horse?.ToggleTimeTrialVFX(false);
        horse?.ToggleTimeTrialVFX(true);
        await Loop.Delay(CheckpointDisappearTimer, TimeKind.Game, stop);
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
