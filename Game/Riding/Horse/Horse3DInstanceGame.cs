using HorseMotion;

/// <summary>A horse in the valley. Connects its parts, and receives the events of its hooves.</summary>
class Horse3DInstanceGame : Horse3DInstance, IFootfallProximityObject
{
    public override GameHorseController HorseController => m_horseController;
    public HorseCollisionHandler? CollisionHandler => HorseController.CollisionHandler;
    public FootfallSetup[] FootfallSetups => m_footfalls.FootfallSetups;

    GameHorseController m_horseController = null!;
    GameHorseAudioController m_audio = null!;
    GameHorseFootfallVFXHandler m_footfalls = null!;

    /// <summary>Sets the parts of the horse.</summary>
    public Horse3DInstanceGame With(GameHorseController controller, GameHorseAudioController audio, GameHorseFootfallVFXHandler footfalls)
    {
        (m_horseController, m_audio, m_footfalls) = (controller, audio, footfalls);
        return this;
    }

    public void OnFootfallTriggered(int footIndex, GroundType groundType, Vector3 hitPoint)
    {
        m_audio.OnHorseFootfall(groundType, hitPoint, isFore: footIndex <= (int)Hoof.LeftFore);
        m_footfalls.OnFootfallTriggered(footIndex, groundType, hitPoint);
    }
}
