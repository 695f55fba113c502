using HorseMotion;

/// <summary>A horse of the riding level: its parts know each other through it, and hear of its hooves.</summary>
class Horse3DInstanceGame : Horse3DInstance
{
    const float Above = 0.3f, Reach = 0.6f, Deepest = 2;

    static readonly uint s_ground = ~Layers.Mask("Horse", "Fence", "Water"), s_water = Layers.Mask("Water");

    public override GameHorseController HorseController => m_horseController;
    public HorseCollisionHandler? CollisionHandler => HorseController.CollisionHandler;
    GameHorseController m_horseController = null!;
    HorseSteps m_steps = null!;
    GameHorseAudioController? m_audio;
    GameHorseFootfallVFXHandler? m_footfalls;

    /// <summary>Takes over the parts that it speaks for.</summary>
    public Horse3DInstanceGame With(GameHorseController controller, HorseSteps steps, GameHorseAudioController? audio,
        GameHorseFootfallVFXHandler? footfalls)
    {
        (m_horseController, m_steps, m_audio, m_footfalls) = (controller, steps, audio, footfalls);
        return this;
    }

    protected override void OnEnable() => m_steps.Struck += OnStruck;
    protected override void OnDisable() => m_steps.Struck -= OnStruck;

    /// <summary>A hoof has come down.</summary>
    void OnStruck(Hoof hoof, Vector3 place)
    {
        if (!Physics.Find(new(place + new Vector3(0, Above, 0), -Vector3.UnitY, Reach, s_ground), out var hit) || hit.Collider == null)
            return;
        var ground = GroundTypes.Of(hit.Collider, hit.Point);
        // Water is thrown up from where it is still.
        if (Physics.Find(new(place + new Vector3(0, Deepest, 0), -Vector3.UnitY, Deepest, s_water, Triggers: true), out var water))
            (ground, hit) = (GroundType.Water, water);
        m_audio?.OnHorseFootfall(ground, hit.Point);
        m_footfalls?.OnFootfallTriggered((int)hoof, ground, hit.Point);
    }
}
