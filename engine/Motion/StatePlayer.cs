namespace Engine;

/// <summary>Plays one state of a layer on one animator.</summary>
sealed class StatePlayer(MotionState state, MotionPlayer player, MotionValues values)
{
    readonly int m_speed = state.Speed == null ? -1 : values.Place(state.Speed);
    ResetLoopingTimeBehaviour m_time;
    float m_seconds;

    public string Name => state.Name;
    public MotionChangeTest[] Changes { get; set; } = [];
    public MotionInfo Info => new(Name, player.Clip, player.Length, (float)m_time.Phase, m_time.Rounds);

    public void Start(float from)
    {
        m_time.Start(from, player.Loops);
        m_seconds = 0;
    }

    public void Advance(double seconds)
    {
        if (m_speed >= 0) seconds *= values[m_speed];
        // An animation of length 0 is over at once, or never advances if it loops.
        float length = player.Length;
        m_time.Advance(length > 0 ? seconds / length : player.Loops ? 0 : 1, player.Loops);
        m_seconds = (float)seconds;
    }

    public bool HasPassed(float share) => m_time.HasPassed(share);

    public void Write(PoseMix into, float weight)
    {
        into.Passed = m_time.Passed;
        player.Write(new(into, weight, marks: true), (float)m_time.Phase, m_seconds);
    }
}
