/// <summary>Draws all box colliders near the camera.</summary>
sealed class NearColliders : Component
{
    const float Reach = 60;
    /// <summary>Seconds between two searches for new and removed colliders.</summary>
    const double Pause = 1;
    static readonly Colour s_solid = new(0, 1, 0), s_trigger = new(1, 0.8f, 0.2f);

    readonly List<BoxCollider> m_all = [];
    double m_next;

    protected override void OnEnable() => Wires.On = true;
    protected override void OnDisable() => Wires.On = false;

    protected override void OnLateUpdate()
    {
        if (CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera) is not { } eye) return;
        if (Clock.Now >= m_next)
        {
            m_next = Clock.Now + Pause;
            m_all.Clear();
            Scenes.FindAll(m_all);
        }
        foreach (var box in m_all)
            if (box && box.IsOn && Vector3.Distance(box.Transform.Position, eye.Transform.Position) < Reach)
                Wires.Box(box.Transform.ToWorld, box.Centre, box.Size, box.IsTrigger ? s_trigger : s_solid);
    }
}
