namespace HorseMotion;

/// <summary>
/// Moves hooves between their placements. On the ground the toe stays in place; in the air the fetlock moves on an arc and the hoof hangs
/// from it.
/// </summary>
sealed class Stepper
{
    const float Degree = MathF.PI / 180;
    /// <summary>
    /// The speed of the fetlock when the hoof is lifted, relative to the average. With a lower value the leg would stay behind, then
    /// stretch too far and be pulled back.
    /// </summary>
    const float Leaving = 0.85f;
    /// <summary>The same when the hoof is placed.</summary>
    const float Arriving = 0.55f;

    readonly Rig m_trunk = new();

    /// <summary>The position of the horse during the step.</summary>
    public Vector3 Place;
    public float Heading;
    /// <summary>From 0 to 1: forelegs bend earlier and reach further forwards, hind legs stay behind longer.</summary>
    public float Fling;

    /// <summary>Must be called when the trunk of the pose is set, before the hooves are moved.</summary>
    public void Settle(Pose pose) => m_trunk.Trunk(pose);

    public void Step(Pose pose, Hoof hoof, HoofPrint from, HoofPrint to, float time, float lift)
    {
        if (time < from.Up - 1e-4f)
        {
            pose.Toe(hoof) = Near(from.Place);
            pose.Tilt(hoof) = from.Tilt(time) - new Vector3(0, 0, Heading);
            pose.Grip(hoof) = new(from.Force(time), 1, 0);
            return;
        }

        var leg = Frame.Riding.Legs[(int)hoof];
        float part = Math.Clamp((time - from.Up) / (to.Down - from.Up), 0, 1);
        var (off, on) = (from.Tilt(from.Up), to.Tilt(to.Down));
        var start = from.Place + leg.ToFetlock(off);
        var end = to.Place + leg.ToFetlock(on);
        var way = end - start;
        bool fore = hoof <= Hoof.LeftFore;
        float leaving = Leaving - (fore ? 0 : 0.4f * Fling), arriving = Arriving - (fore ? 0.3f * Fling : -0.1f * Fling);
        var fetlock = Hermite(start, end, (way * leaving) with { Y = 0 }, (way * arriving) with { Y = -0.1f }, part);
        // A leg that is stretched far out is lifted higher.
        fetlock.Y += lift * (Rise(part) + 0.45f * Fling * Rise(SoftLine.Smooth(fore ? 1.1f : -0.1f, fore ? 0.45f : 0.55f, part))
            * MathF.Sin(part * MathF.PI));
        var tilt = Vector3.Lerp(off, on, SoftLine.Smooth(0, 0.7f, part)) - new Vector3(0, 0, Heading);
        pose.Grip(hoof) = new(0, 1 - SoftLine.Smooth(0, 0.12f, part) + SoftLine.Smooth(0.92f, 1, part), 0);
        Hang(pose, hoof, Near(fetlock), tilt, SoftLine.Smooth(0, 0.2f, part) * (1 - SoftLine.Smooth(0.5f, 0.9f, part)), Rise(part));
    }

    /// <summary>
    /// Pulls a hoof in the air towards a position of its fetlock. With tight at 1, knee or hock bends as far as possible.
    /// </summary>
    public void Tuck(Pose pose, Hoof hoof, Vector3 fetlock, float share, float tight = 0)
    {
        if (share <= 0) return;
        var tilt = pose.Tilt(hoof);
        var flying = pose.Toe(hoof) + Frame.Riding.Legs[(int)hoof].ToFetlock(tilt);
        pose.Grip(hoof) = new(0, -tight * share, 0);
        Hang(pose, hoof, Vector3.Lerp(flying, fetlock, share), tilt, share, 1);
    }

    /// <summary>The current position of a point at the shoulders or hindquarters of the standing horse.</summary>
    public Vector3 WithTrunk(Vector3 point)
    {
        var bone = point.Z > 0 ? Bone.Withers : Bone.Pelvis;
        return m_trunk.Joint(bone) + Vector3.Transform(point - Skeleton.Joint[(int)bone], m_trunk.Turn(bone));
    }

    /// <summary>Lets the hoof hang from the cannon bone, more bent the looser it is.</summary>
    void Hang(Pose pose, Hoof hoof, Vector3 fetlock, Vector3 tilt, float share, float free)
    {
        var leg = Frame.Riding.Legs[(int)hoof];
        float cannon = leg.CannonPitch(fetlock, pose.Grip(hoof).Y, m_trunk), fold = (25 + 45 * free) * Degree;
        tilt = Vector3.Lerp(tilt, new(cannon + fold * 1.3f, cannon + fold, tilt.Z), share);
        var toe = fetlock - leg.ToFetlock(tilt);
        pose.Toe(hoof) = toe with { Y = MathF.Max(toe.Y, 0) };
        pose.Tilt(hoof) = tilt;
    }

    Vector3 Near(Vector3 place) => Vector3.Transform(place - Place, Quaternion.CreateFromAxisAngle(Vector3.UnitY, -Heading));

    static Vector3 Hermite(Vector3 a, Vector3 b, Vector3 leave, Vector3 arrive, float t)
    {
        float t2 = t * t, t3 = t2 * t;
        return a * (2 * t3 - 3 * t2 + 1) + leave * (t3 - 2 * t2 + t) + b * (3 * t2 - 2 * t3) + arrive * (t3 - t2);
    }

    /// <summary>Rises quickly and falls slowly, with its maximum just before the middle.</summary>
    static float Rise(float t) => MathF.Pow(t, 1.3f) * MathF.Pow(1 - t, 1.5f) / 0.1446f;
}
