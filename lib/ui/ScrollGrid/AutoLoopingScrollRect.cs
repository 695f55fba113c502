namespace Quorvik.UI;

/// <summary>Scrolls by itself, gives way to whoever scrolls it, and slowly takes up its speed again.</summary>
public sealed class AutoLoopingScrollRect : LoopingScrollRect
{
    /// <summary>From here on an input counts as held.</summary>
    const float Held = 0.5f;

    float m_own, m_directionalControlInput, m_driven;
    bool m_isDragged;

    /// <summary>Units a second.</summary>
    public float ConstantVelocity { get; init; } = 100;
    /// <summary>Seconds until it has its speed again.</summary>
    public float ConstantVelocityEaseOnDragRelease { get; init; } = 1;

    /// <summary>In units a second, for each second that keys or a stick are held.</summary>
    public float DirectionalControlMoveForce { get; init; } = 5;
    public float DirectionalControlMaxVelocity { get; init; } = 250;

    /// <summary>What a stick or two keys say, from -1, onwards, to 1, back.</summary>
    public void SetDirectionalControlInput(float input)
    {
        bool wasHeld = MathF.Abs(m_directionalControlInput) > Held, isHeld = MathF.Abs(input) > Held;
        if (isHeld && !wasHeld) (m_driven, m_own, Speed) = (Speed.Y, 0, Vector2.Zero);
        // It glides on from there, and takes up its own speed.
        if (wasHeld && !isHeld) Speed = new(0, m_driven);
        m_directionalControlInput = input;
    }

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
        if (MathF.Abs(m_directionalControlInput) > Held)
        {
            m_driven -= m_directionalControlInput * DirectionalControlMoveForce * Clock.RealDelta;
            m_driven = Math.Clamp(m_driven, -DirectionalControlMaxVelocity, DirectionalControlMaxVelocity);
            Drift(new(0, m_driven * Clock.RealDelta));
            return;
        }
        float step = ConstantVelocity * Clock.RealDelta;
        m_own = Math.Min(m_own + step / Math.Max(ConstantVelocityEaseOnDragRelease, 0.01f), ConstantVelocity);
        Drift(new(0, m_own * Clock.RealDelta));
    }
}
