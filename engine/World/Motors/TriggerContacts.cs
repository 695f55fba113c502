namespace Engine;

/// <summary>Finds and reports which triggers a motor enters and leaves.</summary>
sealed class TriggerContacts(CapsuleMotor motor)
{
    static readonly List<Collider> s_touched = [];

    readonly List<Collider> m_inside = [], m_left = [], m_entered = [];

    public bool IsInside => m_inside.Count > 0;

    /// <summary>Compares the triggers that the motor touches now with those after the last step. They are reported later.</summary>
    public void Find()
    {
        s_touched.Clear();
        if (motor is { IsOn: true, IsStarted: true } && motor.Contacts != 0)
        {
            var capsule = motor.Whole;
            var visitor = new Triggers(motor, capsule, s_touched);
            Colliders.Show(new Lane(capsule.Bounds), ref visitor);
        }
        foreach (var trigger in m_inside)
            if (!s_touched.Contains(trigger)) m_left.Add(trigger);
        foreach (var trigger in s_touched)
            if (!m_inside.Contains(trigger)) m_entered.Add(trigger);
        m_inside.Clear();
        m_inside.AddRange(s_touched);
    }

    public void Report()
    {
        foreach (var trigger in m_left) Raise(motor.Left, trigger);
        foreach (var trigger in m_entered) Raise(motor.Entered, trigger);
        m_left.Clear();
        m_entered.Clear();
    }

    void Raise(Action<Collider>? call, Collider trigger)
    {
        try { call?.Invoke(trigger); }
        catch (Exception error) { Motors.Report(motor, error); }
    }

    readonly struct Triggers(CapsuleMotor motor, in Capsule capsule, List<Collider> found) : IColliderVisitor
    {
        readonly Capsule m_capsule = capsule;

        public float Limit => 0;

        public void See(Collider collider)
        {
            if (collider.IsTrigger && collider != motor && (motor.Contacts & 1u << collider.Owner.Layer) != 0
                && collider.Shape.Touches(m_capsule))
                found.Add(collider);
        }
    }
}
