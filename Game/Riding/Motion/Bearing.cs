namespace HorseMotion;

/// <summary>
/// What shows in a horse whatever it does: its breath, how it gains and loses speed, and what it thinks of water and walls.
/// </summary>
sealed class Bearing
{
    const float Degree = MathF.PI / 180;
    /// <summary>Seconds of galloping until it blows, and of rest until that is over.</summary>
    const float Tires = 30, Recovers = 22;

    static readonly SoftLine s_recoil = new((0, 0), (0.2f, 1), (0.55f, 0.8f), (1.5f, 0));
    static readonly SoftLine s_toss = new((0.1f, 0), (0.35f, 1), (0.65f, -0.55f), (0.95f, 0.3f), (1.4f, 0));

    public bool Wades;
    /// <summary>0 to 1: how much of its breath the ride has used up.</summary>
    public float Spent;

    /// <summary>0 to 1: how hard it blows; that lasts a while after the work is done.</summary>
    public float Blown { get; private set; }
    /// <summary>Grows by one whenever the flanks begin to fall.</summary>
    public int Breaths { get; private set; }
    /// <summary>0 to 1: how high it lifts its hooves for water.</summary>
    public float Wading { get; private set; }

    float m_breath, m_speed, m_surge, m_braking, m_droop, m_refused = 9, m_way;

    /// <summary>Shrinks back from what is ahead and tosses its head.</summary>
    public void Refuse()
    {
        if (m_refused > 1) m_refused = 0;
    }

    /// <summary>Free is a horse that stands or goes, and is busy with no act.</summary>
    public void Add(Pose pose, float time, float speed, bool brakes, bool free)
    {
        Breathe(pose, time, speed, free);
        Surge(pose, time, speed, brakes, free);
        Recoil(pose, time);
        Wading += ((Wades && free ? 1 : 0) - Wading) * MathF.Min(1, time * 4);
        pose[Bone.Tail1].X += 12 * Degree * Wading;
        Acts.Carry(pose, -5 * Wading, 4 * Wading);
        // On an easy pace it has an eye for both sides of the way.
        m_way = (m_way + MathF.Abs(speed) * time) % (MathF.Tau * 100);
        Acts.Gaze(pose, 11 * MathF.Sin(m_way * 0.37f) * MathF.Sin(m_way * 0.23f) * SoftLine.Smooth(0, 1.5f, speed)
            * SoftLine.Smooth(5.5f, 2, speed));
    }

    void Breathe(Pose pose, float time, float speed, bool free)
    {
        Blown += speed > 7 && Blown < 0.7f ? time / Tires : -time / Recovers;
        Blown = Math.Clamp(MathF.Max(Blown, MathF.Min(Spent, Blown + time)), 0, 1);
        // No two breaths are equally long.
        m_breath += time * float.Lerp(0.25f, 1.5f, Blown) / (1 + 0.25f * MathF.Sin(Breaths * 2.4f));
        Breaths += (int)m_breath;
        m_breath %= 1;
        m_droop += ((free ? Blown * SoftLine.Smooth(9, 1.5f, speed) : 0) - m_droop) * MathF.Min(1, time * 1.5f);
        float breath = MathF.Cos(m_breath * MathF.Tau);
        pose[Bone.Belly].X = breath * float.Lerp(0.014f, 0.05f, Blown);
        pose.Shift.Z += 0.006f * breath * m_droop;
        Acts.Carry(pose, (20 + 1.3f * breath) * m_droop, -breath * m_droop);
        Acts.Ears(pose, 15 * m_droop, 20 * m_droop);
    }

    /// <summary>
    /// Pushes off from low quarters with its neck stretched out; holds back by sitting down, and gets up only after it has
    /// stopped.
    /// </summary>
    void Surge(Pose pose, float time, float speed, bool brakes, bool free)
    {
        if (time > 0) m_surge += (Math.Clamp((speed - m_speed) / time, -15, 8) - m_surge) * MathF.Min(1, time * 5);
        m_speed = speed;
        float push = SoftLine.Smooth(1.5f, 7, m_surge) * SoftLine.Smooth(0, 2, speed);
        Acts.Tip(pose, -2 * Degree * push, new(0, -0.05f * push, 0));
        Acts.Carry(pose, 7 * push, -3 * push);

        float sits = free && speed > 0.5f ? MathF.Max(brakes ? Math.Clamp(speed / 4, 0.3f, 1) : 0, SoftLine.Smooth(-5, -12, m_surge)) : 0;
        m_braking += Math.Clamp(sits - m_braking, -time / 0.6f, time / 0.22f);
        if (m_braking > 0) Acts.SitDown(pose, SoftLine.Smooth(0, 1, m_braking));
    }

    void Recoil(Pose pose, float time)
    {
        if (m_refused > 2) return;
        m_refused += time;
        float back = s_recoil[m_refused];
        pose.Shift += new Vector3(0, -0.03f, -0.10f) * back;
        Acts.Carry(pose, -17 * back, -6 * back);
        Acts.Gaze(pose, 32 * s_toss[m_refused]);
        Acts.Ears(pose, 55 * back);
    }
}
