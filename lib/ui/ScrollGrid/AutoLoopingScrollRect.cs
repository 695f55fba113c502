namespace Quorvik.UI;

/// <summary>
/// An endless scroll view that scrolls by itself. It stops while the player scrolls and then slowly returns to its speed.
/// </summary>
public sealed class AutoLoopingScrollRect : LoopingScrollRect
{
    /// <summary>Input above this value counts as pressed.</summary>
    const float Held = 0.5f;

    float m_currentConstantVelocity, m_directionalControlInput, m_driven;
    bool m_dragging;
    Tween? m_tween;

    /// <summary>In units per second.</summary>
    public float ConstantVelocity { get; init; } = 100;
    /// <summary>The seconds until the view has reached its speed again.</summary>
    public float ConstantVelocityEaseOnDragRelease { get; init; } = 1;

    /// <summary>The acceleration while a key or stick is held, in units per second squared.</summary>
    public float DirectionalControlMoveForce { get; init; } = 5;
    public float DirectionalControlMaxVelocity { get; init; } = 250;

    /// <summary>The input of a stick or two keys, from -1 (forwards) to 1 (backwards).</summary>
    public void SetDirectionalControlInput(float input)
    {
        bool wasHeld = MathF.Abs(m_directionalControlInput) > Held, isHeld = MathF.Abs(input) > Held;
        m_directionalControlInput = input;
        if (wasHeld == isHeld) return;
        if (isHeld)
        {
            (m_driven, Speed) = (Speed.Y + m_currentConstantVelocity, Vector2.Zero);
            Stand();
            return;
        }
        // Continue with the current speed and slow down.
        Speed = new(0, m_driven);
        RestartConstantScroll();
    }

    /// <summary>Slowly returns to the constant speed.</summary>
    public void RestartConstantScroll()
    {
        m_tween?.Stop();
        m_tween = Tween.To(() => m_currentConstantVelocity, value => m_currentConstantVelocity = value,
            ConstantVelocity, ConstantVelocityEaseOnDragRelease).OwnedBy(this);
    }

    public override void OnDragBegin(PointerEvent e)
    {
        base.OnDragBegin(e);
        m_dragging = true;
        Stand();
    }

    public override void OnDragEnd(PointerEvent e)
    {
        base.OnDragEnd(e);
        m_dragging = false;
        RestartConstantScroll();
    }

    public override void OnScroll(PointerEvent e)
    {
        base.OnScroll(e);
        Stand();
        RestartConstantScroll();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        m_currentConstantVelocity = ConstantVelocity;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (m_dragging) return;
        if (MathF.Abs(m_directionalControlInput) > Held)
        {
            m_driven -= m_directionalControlInput * DirectionalControlMoveForce * Clock.RealDelta;
            m_driven = Math.Clamp(m_driven, -DirectionalControlMaxVelocity, DirectionalControlMaxVelocity);
            Drift(new(0, m_driven * Clock.RealDelta));
        }
        else Drift(new(0, m_currentConstantVelocity * Clock.RealDelta));
    }

    void Stand()
    {
        m_tween?.Stop();
        m_currentConstantVelocity = 0;
    }
}
