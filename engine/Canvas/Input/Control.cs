namespace Engine;

/// <summary>The state of one key, button, stick or wheel during a frame.</summary>
sealed class Control(string name)
{
    const float DeadZone = 0.125f, FullAt = 0.925f;

    readonly bool m_isMotion = name is "mouse/move" or "mouse/wheel";
    readonly bool m_isStick = name.EndsWith("-stick", StringComparison.Ordinal);
    readonly bool m_isKey = name.StartsWith("key/", StringComparison.Ordinal);
    /// <summary>The triggers of a gamepad count as buttons, too.</summary>
    readonly bool m_isButton = name.Split('/') is ["key" or "pad", _] or ["mouse", "left" or "right" or "middle" or "back" or "forward"];
    Vector2 m_level;
    bool m_isDown, m_shown, m_isTyped;
    int m_turns;

    /// <summary>Constant during a frame.</summary>
    public Vector2 Value { get; private set; }
    public bool IsHeld => Value.LengthSquared() >= 0.25f;
    /// <summary>The value for input actions. A key that was pressed to type text counts as released until it really is.</summary>
    public Vector2 ForActions => m_isTyped ? Vector2.Zero : Value;

    /// <summary>Takes in a new value from the device.</summary>
    public void Report(Vector2 value)
    {
        if (m_isMotion) m_level += value;
        else if (m_isStick) m_level = WithoutDeadZone(value);
        else if (m_isButton) Press(value.X);
        else m_level = value;
    }

    /// <summary>Each press and each release is visible for at least one frame.</summary>
    /// <param name="depth">How far it is pressed, from 0 to 1. Only triggers have values in between.</param>
    public void Press(float depth)
    {
        // Repeats of a held key have the value 2.
        m_level = new(Math.Min(depth, 1), 0);
        bool down = depth >= (m_isDown ? InputAction.ReleasedBelow : InputAction.PressedAt);
        if (down == m_isDown) return;
        m_isDown = down;
        m_turns += m_turns < 4 ? 1 : -1;
    }

    /// <summary>Presses and releases; each of the two is visible for one frame.</summary>
    public void Tap() => m_turns += 2;

    public void Release() => Press(0);

    /// <summary>Applies one change per frame, so that a short press between two frames is not lost.</summary>
    public void Step()
    {
        if (m_turns > 0)
        {
            m_turns--;
            m_shown = !m_shown;
        }
        Value = m_shown == m_isDown ? m_level : m_shown ? Vector2.UnitX : Vector2.Zero;
        if (m_isMotion) m_level = Vector2.Zero;
        m_isTyped = m_isKey && m_shown && (m_isTyped || TextInput.IsOn);
    }

    static Vector2 WithoutDeadZone(Vector2 stick)
    {
        float length = stick.Length();
        if (length <= DeadZone) return Vector2.Zero;
        return stick / length * Math.Min((length - DeadZone) / (FullAt - DeadZone), 1);
    }
}
