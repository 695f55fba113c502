/// <summary>A part of the stage with its own light and camera. The camera only works while a screen shows its picture.</summary>
sealed class StageSet
{
    readonly string m_studio;
    readonly SceneObject m_root;
    readonly StudioEye m_eye;
    readonly VirtualCamera m_view;
    readonly ReferenceCountedObjectToggler m_toggler = new();

    public StageSet(string studio, SceneObject viewObject, VirtualCamera view)
    {
        (m_studio, m_view) = (studio, view);
        m_root = new("Set", Studio.PlaceOf(studio), layer: studio, active: false)
        {
            m_toggler, StudioEye.Build(studio, isLive: false, out m_eye), StudioFloor.Build(studio), viewObject,
        };
    }

    public SubjectFraming Framing => (SubjectFraming)m_view.Moves[0];

    public SceneObject Build(string handle, int side) => new($"{handle} on stage")
    {
        m_root,
        new UI3DCamera(handle) { Camera = m_eye.Camera, FullScreenTextureSize = false, TextureSize = (side, side), ObjectRoot = m_toggler },
    };

    public void Enter(SceneObject actor)
    {
        Studio.Enter(actor, m_studio);
        var hair = new List<Springs>();
        actor.GetAllBelow(hair);
        foreach (var springs in hair) springs.TimeKind = TimeKind.Real;
        m_root.Add(actor);
    }

    /// <summary>Moves the camera; the framing must have been set before.</summary>
    public void Look() => m_eye.Look(m_view);
}
