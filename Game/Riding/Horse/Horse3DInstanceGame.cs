using HorseMotion;

/// <summary>A horse of the riding level: its parts know each other through it, and hear of its hooves.</summary>
class Horse3DInstanceGame : Horse3DInstance, IFootfallProximityObject
{
    public override GameHorseController HorseController => m_horseController;
    public HorseCollisionHandler? CollisionHandler => HorseController.CollisionHandler;
    public Action<IFootfallProximityObject, Hoof, Vector3>? HoofStruck { private get; set; }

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

    public void OnFootfallTriggered(int footIndex, GroundType groundType, Vector3 hitPoint)
    {
        m_audio?.OnHorseFootfall(groundType, hitPoint);
        m_footfalls?.OnFootfallTriggered(footIndex, groundType, hitPoint);
    }

    void OnStruck(Hoof hoof, Vector3 place) => HoofStruck?.Invoke(this, hoof, place);
}
