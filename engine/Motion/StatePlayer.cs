namespace Engine;

/// <summary>One state on one animator. Phase and rounds are apart, so it may loop for days.</summary>
sealed class StatePlayer(MotionState state, MotionPlayer player, MotionValues values)
{
    readonly int m_speed = state.Speed == null ? -1 : values.Place(state.Speed);
    double m_phase, m_passed;
    float m_seconds;

    public string Name => state.Name;
    public MotionChangeTest[] Changes { get; set; } = [];
    public int Rounds { get; private set; }
    public MotionInfo Info => new(Name, player.Clip, player.Length, (float)m_phase, Rounds);

    public void Start(float from)
    {
        Rounds = 0;
        m_passed = m_seconds = 0;
        m_phase = player.Loops ? from - Math.Floor(from) : Math.Clamp(from, 0, 1);
    }

    public void Advance(double seconds)
    {
        if (m_speed >= 0) seconds *= values[m_speed];
        float length = player.Length;
        double before = m_phase, after = length > 0 ? before + seconds / length : player.Loops ? 0 : 1;
        double whole = player.Loops ? Math.Floor(after) : 0;
        Rounds += (int)whole;
        m_phase = player.Loops ? after - whole : Math.Clamp(after, 0, 1);
        m_passed = m_phase + whole - before;
        m_seconds = (float)seconds;
    }

    /// <summary>This much of the round is behind; of a loop, in this frame at the latest.</summary>
    public bool HasPassed(float share) =>
        share >= 1 ? Rounds + m_phase >= share : m_phase >= share || m_phase - m_passed < share && m_passed > m_phase;

    public void Write(PoseMix into, float weight)
    {
        into.Passed = m_passed;
        player.Write(new(into, weight, marks: true), (float)m_phase, m_seconds);
    }
}
