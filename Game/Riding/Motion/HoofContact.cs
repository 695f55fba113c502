namespace HorseMotion;

/// <summary>The contact of one hoof with the ground.</summary>
sealed class HoofContact(Hoof hoof)
{
    public Hoof Hoof => hoof;
    public bool IsFore => hoof <= Hoof.LeftFore;
    /// <summary>Whether the hoof is on the ground in the current pose.</summary>
    public bool Carries;
    public bool IsDown { get; private set; }
    /// <summary>Whether the hoof was placed in the last update.</summary>
    public bool Struck { get; private set; }
    /// <summary>The distance between the hoof and its position in the pose.</summary>
    public float DistanceFromPose => m_drift.Length();
    /// <summary>The slope of the ground below the hoof; positive if it goes up to the front.</summary>
    public float Pitches { get; private set; }
    /// <summary>The same to the side; positive if it goes up to the right.</summary>
    public float Rolls { get; private set; }

    /// <summary>The current position on the ground, or the last one.</summary>
    public Vector3 Print { get; private set; }

    Vector3 m_drift, m_from, m_felt, m_normal = Vector3.UnitY;
    /// <summary>Progress of a correcting step, from 0 to 1.</summary>
    float m_step = 1;
    /// <summary>Duration of a correcting step, in seconds.</summary>
    float m_length;

    /// <summary>Takes a step to the position in the pose.</summary>
    public void StepHome(float seconds) => (IsDown, m_step, m_length, m_from) = (false, 0, seconds, m_drift);

    public void Forget() => (IsDown, m_step, m_drift) = (false, 1, default);

    /// <summary>
    /// A hoof on the ground doesn't move, whatever the mix of poses is. The difference is corrected while the hoof is in the air.
    /// </summary>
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

    /// <summary>Measures height and slope of the ground below the hoof.</summary>
    public void Feel(Pose pose, Mover horse)
    {
        m_felt = horse.ToWorld(pose.Toe(hoof));
        horse.Ground(m_felt, out m_felt.Y, out m_normal);
        var normal = Vector3.Transform(m_normal, Quaternion.CreateFromAxisAngle(Vector3.UnitY, -horse.Heading));
        (Pitches, Rolls) = (-MathF.Atan2(normal.Z, normal.Y), -MathF.Atan2(normal.X, normal.Y));
    }

    /// <summary>Extrapolates the last measurement as a plane.</summary>
    public float HeightAt(Pose pose, Mover horse)
    {
        var way = horse.ToWorld(pose.Toe(hoof)) - m_felt;
        return m_felt.Y - (way.X * m_normal.X + way.Z * m_normal.Z) / m_normal.Y;
    }
}
