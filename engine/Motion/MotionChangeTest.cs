namespace Engine;

/// <summary>A change between states with its values looked up in advance.</summary>
sealed class MotionChangeTest
{
    readonly float? m_after;
    readonly (int Place, Compare How, float Number)[] m_tests;

    public MotionChangeTest(MotionChange change, StatePlayer to, MotionValues values)
    {
        (To, Fade, m_after) = (to, change.Fade, change.After);
        m_tests = new (int, Compare, float)[change.Tests.Length];
        for (int i = 0; i < m_tests.Length; i++)
        {
            var test = change.Tests[i];
            m_tests[i] = (values.Place(test.Name), test.How, test.Number);
            Restarts |= test.How == Compare.Fired;
        }
    }

    public StatePlayer To { get; }
    public float Fade { get; }
    /// <summary>Only a trigger may restart the state that is already playing; other conditions would restart it in every frame.</summary>
    public bool Restarts { get; }

    /// <summary>Whether all conditions hold; if so, its triggers are reset.</summary>
    public bool Holds(StatePlayer now, MotionValues values)
    {
        if (m_after is { } share && !now.HasPassed(share)) return false;
        foreach (var (place, how, number) in m_tests)
            if (!Holds(how, values[place], number)) return false;
        foreach (var (place, how, _) in m_tests)
            if (how == Compare.Fired) values.Put(place, 0);
        return true;
    }

    static bool Holds(Compare how, float value, float number) => how switch
    {
        Compare.Is or Compare.Fired => value != 0,
        Compare.Not => value == 0,
        Compare.Above => value > number,
        _ => value < number,
    };
}
