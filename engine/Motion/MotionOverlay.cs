namespace Engine;

/// <summary>A clip that a timeline plays on top of an animator's own animation.</summary>
sealed class MotionOverlay(Clip clip, Animator on)
{
    readonly MotionPlayer m_player = clip.New(on);
    double m_time, m_passed;

    public float Weight { get; private set; }

    /// <summary>Called every frame with times in seconds of the clip. Markers between the two times are reported.</summary>
    public void Show(double before, double now, float weight) =>
        (m_passed, m_time, Weight) = (now - Math.Clamp(before, 0, Math.Max(now, 0)), now, weight);

    public void Write(PoseMix into, Skeleton skeleton)
    {
        if (Weight <= 0) return;
        double round = clip.Length > 0 ? m_time / clip.Length : 0;
        into.Clear();
        into.Passed = clip.Length > 0 ? m_passed / clip.Length : 0;
        double phase = clip.Loops ? round - Math.Floor(round) : Math.Clamp(round, 0, 1);
        m_player.Write(new(into, 1, marks: true), (float)phase, (float)m_passed);
        m_passed = 0;
        skeleton.Lay(into, Weight, null);
        into.Values.Mix(Weight);
    }
}
