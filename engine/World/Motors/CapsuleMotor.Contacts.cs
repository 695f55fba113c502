namespace Engine;

// Reports which triggers the motor enters and leaves.
public sealed partial class CapsuleMotor
{
    static readonly List<Collider> s_touched = [];

    readonly List<Collider> m_inside = [], m_left = [], m_entered = [];

    /// <summary>True if it is destroyed and has reported the triggers that it left.</summary>
    internal bool IsDone => !this && m_inside.Count == 0;

    /// <summary>Compares the triggers that it touches now with those after the last step. They are reported later.</summary>
    internal void FindContacts()
    {
        s_touched.Clear();
        if (IsOn && IsStarted && Contacts != 0)
        {
            var visitor = new Triggers(this, Whole, s_touched);
            Colliders.Show(new Lane(Whole.Bounds), ref visitor);
        }
        foreach (var trigger in m_inside)
            if (!s_touched.Contains(trigger)) m_left.Add(trigger);
        foreach (var trigger in s_touched)
            if (!m_inside.Contains(trigger)) m_entered.Add(trigger);
        m_inside.Clear();
        m_inside.AddRange(s_touched);
    }

    internal void ReportContacts()
    {
        foreach (var trigger in m_left) Raise(Left, trigger);
        foreach (var trigger in m_entered) Raise(Entered, trigger);
        m_left.Clear();
        m_entered.Clear();
    }

    void Raise(Action<Collider>? call, Collider trigger)
    {
        try { call?.Invoke(trigger); }
        catch (Exception error) { Motors.Report(this, error); }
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
