/// <summary>
/// Keeps feet where they stand, on the ground that is there, whatever the body does above them. A body that turns on the spot or stops
/// leaves them behind; then they step after it, one at a time.
/// </summary>
sealed class AnimalFeet(AnimalFrame frame)
{
    struct Foot
    {
        public bool Stands;
        /// <summary>Where it stands, in the world.</summary>
        public Vector3 Print;
        /// <summary>From where the pose wants it to where it is.</summary>
        public Vector3 Drift;
        /// <summary>Of the ground below it, against that below the animal.</summary>
        public float Height;
        /// <summary>From 0 to 1 while it steps after the body; 1 otherwise.</summary>
        public float Step;
    }

    /// <summary>Seconds of a small step.</summary>
    const float StepTime = 0.22f;

    readonly Foot[] m_feet = [new() { Step = 1 }, new() { Step = 1 }, new() { Step = 1 }, new() { Step = 1 }];
    float m_slope, m_sink;

    public void Keep(AnimalPose pose, in Matrix4x4 place, float speed, float seconds, bool isOnGround)
    {
        var toLocal = Quaternion.Conjugate(Quaternion.CreateFromRotationMatrix(place));
        for (int i = frame.IsBiped ? AnimalPose.HindR : 0; i < AnimalPose.Feet; i++)
        {
            ref var foot = ref m_feet[i];
            if (!isOnGround)
            {
                foot = new() { Step = 1 };
                continue;
            }
            var wish = Vector3.Transform(frame.Joint[(int)AnimalFrame.Legs[i] + 3] + pose.Foot[i].AsVector3(), place);
            if (pose.Stands[i]) Stand(ref foot, wish, place.Translation.Y, speed, seconds);
            else
            {
                foot.Stands = false;
                foot.Drift *= MathF.Exp(-seconds * 14);
                foot.Height = float.Lerp(foot.Height, GroundBelow(wish, place.Translation.Y), MathF.Min(1, seconds * 18));
            }
            float lift = foot.Step < 1 ? MathF.Sin(MathF.PI * foot.Step) * frame.LegLength * 0.1f : 0;
            var off = Vector3.Transform(foot.Drift, toLocal);
            pose.Foot[i] += new Vector4(off.X, off.Y + (foot.Height + lift) * (1 - pose.Carried[i]), off.Z, 0);
        }
        Lean(pose, seconds);
    }

    void Stand(ref Foot foot, Vector3 wish, float ground, float speed, float seconds)
    {
        float far = frame.LegLength * 0.35f, near = frame.LegLength * 0.09f;
        if (!foot.Stands)
        {
            (foot.Stands, foot.Print, foot.Step) = (true, wish + foot.Drift, 1);
            foot.Height = GroundBelow(foot.Print, ground);
        }
        if (foot.Step < 1)
        {
            foot.Step = MathF.Min(1, foot.Step + seconds / StepTime);
            foot.Print = Vector3.Lerp(foot.Print, wish, AnimalGait.Ramp(0, 1, foot.Step));
            if (foot.Step == 1) foot.Height = GroundBelow(foot.Print, ground);
        }
        foot.Drift = (foot.Print - wish) with { Y = 0 };
        float off = foot.Drift.Length();
        if (off > near && speed < 0.05f && foot.Step == 1 && !AnySteps()) foot.Step = 0;
        if (off <= far) return;
        foot.Drift *= far / off;
        foot.Print = wish + foot.Drift;
    }

    bool AnySteps()
    {
        foreach (var foot in m_feet)
            if (foot.Step < 1) return true;
        return false;
    }

    /// <summary>The trunk follows a slope, and sinks to the lower foot.</summary>
    void Lean(AnimalPose pose, float seconds)
    {
        float hind = (m_feet[AnimalPose.HindR].Height + m_feet[AnimalPose.HindL].Height) / 2, slope = 0;
        if (!frame.IsBiped)
        {
            float fore = (m_feet[AnimalPose.ForeR].Height + m_feet[AnimalPose.ForeL].Height) / 2;
            float length = frame.Joint[(int)AnimalBone.Fore4R].Z - frame.Joint[(int)AnimalBone.Hind4R].Z;
            slope = MathF.Atan2(fore - hind, length) * (180 / MathF.PI);
        }
        float share = 1 - MathF.Exp(-seconds * 8);
        (m_slope, m_sink) = (float.Lerp(m_slope, slope, share), float.Lerp(m_sink, hind, share));
        pose.Move.Y += m_sink;
        pose[AnimalBone.Hips].X -= m_slope;
        pose.Look(m_slope * 0.7f, 0);
    }

    float GroundBelow(Vector3 foot, float ground)
    {
        if (frame.Habits.Perches) return 0;
        float most = frame.LegLength * 0.5f;
        var from = new Vector3(foot.X, ground + 2 * most, foot.Z);
        if (!Physics.Find(new(from, -Vector3.UnitY, 4 * most, Ground.Solid), out var hit)) return 0;
        return Math.Clamp(hit.Point.Y - ground, -most, most);
    }
}
