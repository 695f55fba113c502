namespace HorseMotion;

/// <summary>Where one hoof stands, and what the ground is like there.</summary>
sealed class Footing(Hoof hoof)
{
    public Hoof Hoof => hoof;
    public bool IsFore => hoof <= Hoof.LeftFore;
    /// <summary>The pose wants this hoof on the ground.</summary>
    public bool Carries;
    public bool IsDown { get; private set; }
    /// <summary>It came down in the last update.</summary>
    public bool Struck { get; private set; }
    /// <summary>How far it stands from where the pose wants it.</summary>
    public float Astray => m_drift.Length();
    /// <summary>Slope of the ground under it: up ahead, and up to the right.</summary>
    public float Pitches { get; private set; }
    public float Rolls { get; private set; }

    /// <summary>Where it stands, or stood last.</summary>
    public Vector3 Print { get; private set; }

    Vector3 m_drift, m_from, m_felt, m_normal = Vector3.UnitY;
    /// <summary>Share and seconds of a step that it takes by itself.</summary>
    float m_step = 1, m_length;

    /// <summary>Takes a step of its own to where the pose wants it.</summary>
    public void StepHome(float seconds) => (IsDown, m_step, m_length, m_from) = (false, 0, seconds, m_drift);

    public void Forget() => (IsDown, m_step, m_drift) = (false, 1, default);

    /// <summary>A planted hoof stays where it is, whatever is being mixed. What it strays by is made good in the air.</summary>
    public void Hold(Pose pose, Mover horse, float time)
    {
        ref var toe = ref pose.Toe(hoof);
        bool steps = m_step < 1, down = Carries && !steps && toe.Y < 0.004f;
        toe.Y = down ? 0 : MathF.Max(toe.Y, 0);
        if (down && IsDown) m_drift = horse.ToBody(Print) with { Y = 0 } - toe;
        else if (steps) Step(pose, time);
        else if (!down) m_drift *= MathF.Exp(-12 * time);
        Struck = down && !IsDown;
        IsDown = down;
        if (!down) pose.Grip(hoof).X = 0;
        toe += m_drift;
        if (!Struck) return;
        Print = horse.ToWorld(toe);
        Feel(pose, horse);
    }

    void Step(Pose pose, float time)
    {
        m_step = MathF.Min(1, m_step + time / m_length);
        float up = 4 * m_step * (1 - m_step);
        m_drift = m_from * (1 - SoftLine.Smooth(0, 1, m_step));
        pose.Toe(hoof).Y += up * (0.03f + 0.25f * m_from.Length());
        pose.Tilt(hoof) += new Vector3(0.5f, 0.6f, 0) * up;
        pose.Grip(hoof).Y *= 1 - up;
    }

    /// <summary>Feels the ground at its place.</summary>
    public void Feel(Pose pose, Mover horse)
    {
        m_felt = horse.ToWorld(pose.Toe(hoof));
        horse.Ground(m_felt, out m_felt.Y, out m_normal);
        var normal = Vector3.Transform(m_normal, Quaternion.CreateFromAxisAngle(Vector3.UnitY, -horse.Heading));
        (Pitches, Rolls) = (-MathF.Atan2(normal.Z, normal.Y), -MathF.Atan2(normal.X, normal.Y));
    }

    /// <summary>The ground was felt a moment ago and is taken as flat since then.</summary>
    public float HeightAt(Pose pose, Mover horse)
    {
        var way = horse.ToWorld(pose.Toe(hoof)) - m_felt;
        return m_felt.Y - (way.X * m_normal.X + way.Z * m_normal.Z) / m_normal.Y;
    }
}
