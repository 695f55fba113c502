namespace HorseMotion;

/// <summary>Movements that are added to all others: breathing, accelerating, braking, and reactions to water and obstacles.</summary>
sealed class AddedMotions
{
    const float Degree = MathF.PI / 180;
    /// <summary>Seconds of galloping until the horse breathes hard.</summary>
    const float SecondsUntilTired = 30;
    /// <summary>Seconds of rest until it has recovered.</summary>
    const float SecondsToRecover = 22;

    static readonly SoftLine s_recoil = new((0, 0), (0.2f, 1), (0.55f, 0.8f), (1.5f, 0));
    static readonly SoftLine s_toss = new((0.1f, 0), (0.35f, 1), (0.65f, -0.55f), (0.95f, 0.3f), (1.4f, 0));

    public bool Wades;
    /// <summary>How exhausted the horse is, from 0 to 1.</summary>
    public float Spent;

    /// <summary>How hard the horse breathes, from 0 to 1. It decreases slowly after the effort.</summary>
    public float Blown { get; private set; }
    /// <summary>Increases by 1 each time the horse begins to breathe out.</summary>
    public int Breaths { get; private set; }
    /// <summary>How high the horse lifts its hooves in water, from 0 to 1.</summary>
    public float Wading { get; private set; }

    float m_breath, m_speed, m_surge, m_braking, m_droop, m_refused = 9, m_way;

    /// <summary>The horse shrinks back from an obstacle and tosses its head.</summary>
    public void Refuse()
    {
        if (m_refused > 1) m_refused = 0;
    }

    /// <summary>The argument free is true while the horse stands or moves in a gait, without another movement.</summary>
    public void Add(Pose pose, float time, float speed, bool brakes, bool free)
    {
        Breathe(pose, time, speed, free);
        Surge(pose, time, speed, brakes, free);
        Recoil(pose, time);
        Wading += ((Wades && free ? 1 : 0) - Wading) * MathF.Min(1, time * 4);
        pose[Bone.Tail1].X += 12 * Degree * Wading;
        Acts.Carry(pose, -5 * Wading, 4 * Wading);
        // At a slow pace, the horse looks to both sides.
        m_way = (m_way + MathF.Abs(speed) * time) % (MathF.Tau * 100);
        Acts.Gaze(pose, 11 * MathF.Sin(m_way * 0.37f) * MathF.Sin(m_way * 0.23f) * SoftLine.Smooth(0, 1.5f, speed)
            * SoftLine.Smooth(5.5f, 2, speed));
    }

    void Breathe(Pose pose, float time, float speed, bool free)
    {
        Blown += speed > 7 && Blown < 0.7f ? time / SecondsUntilTired : -time / SecondsToRecover;
        Blown = Math.Clamp(MathF.Max(Blown, MathF.Min(Spent, Blown + time)), 0, 1);
        // The length of each breath varies slightly.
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
    /// When accelerating, the hindquarters are low and the neck is stretched. When braking, the horse lowers its hindquarters, and rises
    /// again after it has stopped.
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
