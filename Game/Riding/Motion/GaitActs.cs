namespace HorseMotion;

/// <summary>A gait from its slowest to its fastest, as two acts to mix.</summary>
sealed class GaitActs(Gait gait)
{
    public Gait Gait => gait;
    readonly Gait m_slow = gait.At(gait.Slowest), m_fast = gait.At(gait.Fastest);
    readonly Act m_slowAct = GaitMaker.Bake(gait.At(gait.Slowest)), m_fastAct = GaitMaker.Bake(gait.At(gait.Fastest));

    public void AddTrunk(Pose pose, float phase, float speed, float weight)
    {
        float quick = Quick(speed);
        m_slowAct.Add(pose, phase, weight * (1 - quick), Pose.Trunk);
        m_fastAct.Add(pose, phase, weight * quick, Pose.Trunk);
    }

    /// <summary>
    /// Takes the moment of a hoof's step, not the moment of the stride: a hoof on the ground is mixed with hooves on the ground only,
    /// though slow strides leave it there for longer than fast ones.
    /// </summary>
    public void AddLeg(Pose pose, Hoof hoof, float stand, float air, float speed, float weight)
    {
        float quick = Quick(speed);
        m_slowAct.Add(pose, Phase(m_slow, hoof, stand, air), weight * (1 - quick), Pose.Leg(hoof));
        m_fastAct.Add(pose, Phase(m_fast, hoof, stand, air), weight * quick, Pose.Leg(hoof));
    }

    float Quick(float speed) => gait.Fastest > gait.Slowest ? Math.Clamp((speed - gait.Slowest) / (gait.Fastest - gait.Slowest), 0, 1) : 0;

    static float Phase(Gait gait, Hoof hoof, float stand, float air)
    {
        float share = GaitMaker.Snap(gait.Stand);
        return GaitMaker.Snap(gait.Strike(hoof)) + stand * share + air * (1 - share);
    }
}
