namespace Content.Sounds;

/// <summary>The stereo recording of a part. It is a loop, so the reverb of its end continues at its start.</summary>
sealed class Hall(double seconds)
{
    readonly float[] m_left = new float[Tape.Samples(seconds)], m_right = new float[Tape.Samples(seconds)],
        m_room = new float[Tape.Samples(seconds)];

    /// <param name="pan">-1 is left, 1 is right.</param>
    /// <param name="depth">0 is in front, 1 at the back of the room.</param>
    public void Place(double at, float[] sound, double gain, double pan, double depth)
    {
        double angle = (pan + 1) * Math.PI / 4;
        m_left.Lay(at, sound, gain * Math.Cos(angle), round: true);
        m_right.Lay(at, sound, gain * Math.Sin(angle), round: true);
        m_room.Lay(at, sound, gain * depth, round: true);
    }

    public float[][] Record()
    {
        var hall = new Reverb(size: 1.1, seconds: 1.9, treble: 0.6, distance: 0.018);
        int ring = Tape.Samples(2.5);
        hall.Add(m_room.AsSpan()[^ring..], new float[ring], new float[ring], 0);
        hall.Add(m_room, m_left, m_right, 0.3f);
        Brighten(m_left);
        Brighten(m_right);
        return [m_left, m_right];
    }

    /// <summary>Increases frequencies above three kilohertz, as is usual in recordings.</summary>
    static void Brighten(float[] side)
    {
        var air = new Filter(3400);
        foreach (float sample in side.AsSpan()[^480..]) air.High(sample);
        for (int i = 0; i < side.Length; i++) side[i] += 0.9f * (float)air.High(side[i]);
    }
}
