namespace Engine;

/// <summary>Plays a clip on one animator.</summary>
sealed class ClipPlayer : MotionPlayer
{
    readonly Clip m_clip;
    readonly ClipTracks m_tracks;
    readonly (int Place, Curve Curve)[] m_curves;

    public ClipPlayer(Clip clip, ClipTracks tracks, MotionValues values)
    {
        (m_clip, m_tracks) = (clip, tracks);
        m_curves = new (int, Curve)[clip.Curves.Count];
        for (int i = 0; i < m_curves.Length; i++) m_curves[i] = (values.Place(clip.Curves[i].Name), clip.Curves[i].Values);
    }

    public override float Length => m_clip.Length;
    public override bool Loops => m_clip.Loops;
    internal override Clip Clip => m_clip;

    public override void Write(PoseWriter into, float phase, float seconds)
    {
        float time = phase * Length;
        if (into.Adds) m_tracks.WriteChange(into, time);
        else m_tracks.Write(into, time);
        double from = phase - into.Passed;
        if (Loops && from < 0) from -= Math.Floor(from);
        foreach (var (place, curve) in m_curves) into.Put(place, Read(curve, (float)from * Length, time));
        if (into.Marks && into.Passed > 0) m_tracks.Mark(into, from, from + into.Passed, !Loops && phase >= 1);
    }

    /// <summary>If a curve has a peak between two frames, the second frame returns the peak, so that no hoof beat is missed.</summary>
    float Read(Curve curve, float before, float now)
    {
        float value = curve.At(now);
        if (before == now) return value;
        float peak = before < now ? curve.Highest(before, now) : MathF.Max(curve.Highest(before, Length), curve.Highest(-1, now));
        return peak > value && peak > curve.At(before) ? peak : value;
    }
}
