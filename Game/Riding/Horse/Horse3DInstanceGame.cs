using HorseMotion;

/// <summary>A horse of the riding level: its parts know each other through it, and hear of its hooves.</summary>
class Horse3DInstanceGame : Component
{
    static readonly uint s_ground = ~Layers.Mask("Horse", "Fence");
    const float Above = 0.3f, Reach = 0.6f;

    public required GameHorseController HorseController { get; init; }
    public required HorseSteps Steps { get; init; }
    public HorseCollisionHandler? CollisionHandler { get; init; }
    public GameHorseAudioController? AudioController { get; init; }
    public GameHorseFootfallVFXHandler? FootfallVFX { get; init; }

    protected override void OnEnable() => Steps.Struck += OnStruck;
    protected override void OnDisable() => Steps.Struck -= OnStruck;

    /// <summary>A hoof has come down; water counts wherever it stands on the ground.</summary>
    void OnStruck(Hoof hoof, Vector3 place)
    {
        if (!Physics.Find(new(place + new Vector3(0, Above, 0), -Vector3.UnitY, Reach, s_ground, Triggers: true), out var hit) || hit.Collider == null) return;
        var ground = HorseController.CurrentGroundType == GroundType.Water ? GroundType.Water : GroundTypes.Of(hit.Collider, hit.Point);
        AudioController?.OnHorseFootfall(ground, hit.Point);
        FootfallVFX?.OnFootfallTriggered((int)hoof, ground, hit.Point);
    }
}

/// <summary>The one that the player rides.</summary>
sealed class Horse3DInstanceGamePlayer : Horse3DInstanceGame;
