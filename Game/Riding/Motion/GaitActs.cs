namespace HorseMotion;

/// <summary>A gait as two movements, for its lowest and its highest speed, which are mixed.</summary>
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
    /// The phase refers to the step of this hoof, not to the whole stride. Otherwise a hoof on the ground would be mixed with one in the
    /// air, because hooves stay on the ground longer at low speed.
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
