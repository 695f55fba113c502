/// <summary>Draws the box collider of its object.</summary>
sealed class ColliderVisualizer : Component
{
    BoxCollider? m_boxCollider;

    public static bool ShowAllGizmos { get; set; } = true;
    public Colour WireColor { get; init; } = new(0, 1, 0);

    protected override void OnLateUpdate()
    {
        if (!ShowAllGizmos) return;
        if (!m_boxCollider) m_boxCollider = Owner.Get<BoxCollider>();
        if (m_boxCollider is { Enabled: true } box) Wires.Box(Transform.ToWorld, box.Centre, box.Size, WireColor);
    }

    [AtStart]
    static void Reset() => ShowAllGizmos = true;
}
