namespace Quorvik.UI;

/// <summary>Scrolls by itself, gives way to whoever scrolls it, and slowly takes up its speed again.</summary>
public sealed class AutoLoopingScrollRect : LoopingScrollRect
{
    float m_own;
    bool m_isDragged;

    /// <summary>Units a second.</summary>
    public float ConstantVelocity { get; init; } = 100;
    /// <summary>Seconds until it has its speed again.</summary>
    public float ConstantVelocityEaseOnDragRelease { get; init; } = 1;

    public override void OnDragBegin(PointerEvent e)
    {
        base.OnDragBegin(e);
        (m_isDragged, m_own) = (true, 0);
    }

    public override void OnDragEnd(PointerEvent e)
    {
        base.OnDragEnd(e);
        m_isDragged = false;
    }

    public override void OnScroll(PointerEvent e)
    {
        base.OnScroll(e);
        m_own = 0;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        m_own = ConstantVelocity;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (m_isDragged) return;
        float step = ConstantVelocity * Clock.RealDelta;
        m_own = Math.Min(m_own + step / Math.Max(ConstantVelocityEaseOnDragRelease, 0.01f), ConstantVelocity);
        Drift(new(0, m_own * Clock.RealDelta));
    }
}
