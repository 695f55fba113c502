using HorseMotion;

/// <summary>A horse in the valley. Connects its parts, and receives the events of its hooves.</summary>
class Horse3DInstanceGame : Horse3DInstance, IFootfallProximityObject
{
    public override GameHorseController HorseController => m_horseController;
    public HorseCollisionHandler? CollisionHandler => HorseController.CollisionHandler;
    public FootfallSetup[] FootfallSetups => s_footfallSetups;

    static readonly FootfallSetup[] s_footfallSetups =
    [
        Setup(Hoof.RightFore, Bone.ForeHoofR, Bone.ForeCannonR), Setup(Hoof.LeftFore, Bone.ForeHoofL, Bone.ForeCannonL),
        Setup(Hoof.RightHind, Bone.HindHoofR, Bone.HindCannonR), Setup(Hoof.LeftHind, Bone.HindHoofL, Bone.HindCannonL),
    ];

    GameHorseController m_horseController = null!;
    GameHorseAudioController? m_audio;
    GameHorseFootfallVFXHandler? m_footfalls;

    /// <summary>Sets the parts of the horse.</summary>
    public Horse3DInstanceGame With(GameHorseController controller, GameHorseAudioController? audio,
        GameHorseFootfallVFXHandler? footfalls)
    {
        (m_horseController, m_audio, m_footfalls) = (controller, audio, footfalls);
        return this;
    }

    public void OnFootfallTriggered(int footIndex, GroundType groundType, Vector3 hitPoint)
    {
        m_audio?.OnHorseFootfall(groundType, hitPoint, isFore: footIndex <= (int)Hoof.LeftFore);
        m_footfalls?.OnFootfallTriggered(footIndex, groundType, hitPoint);
    }

    static FootfallSetup Setup(Hoof hoof, Bone foot, Bone knee) =>
        new(new($"{hoof}"), Skeleton.Path[(int)foot], Skeleton.Path[(int)knee], RaycastStartOffset: -0.3f, RaycastEndOffset: 0);
}
