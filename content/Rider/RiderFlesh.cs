using static Content.Sdf;

namespace Content;

using RiderMotion;

/// <summary>
/// Determines which bones move skin and clothes. People are modelled halfway between standing and riding, so that no part must ever bend by
/// more than half of that movement.
/// </summary>
static class RiderFlesh
{
    /// <summary>
    /// A border between two bones. The weight changes from the parent to the bone across a plane through its joint; Along is the plane's
    /// normal, and the transition is twice as wide as Blend. Gate excludes skin that is beyond the plane but belongs to another part, such
    /// as the flank below the shoulder or the other leg.
    /// </summary>
    sealed record Border(Bone Bone, Vector3 Along, float Blend, Vector3 GateAt = default, Vector3 Gate = default, float GateBand = 0);

    /// <summary>Cloth over both thighs is moved by both within this width.</summary>
    public const float WidestDrape = 0.12f;

    static readonly Border[] s_borders =
    [
        new(Bone.Waist, Vector3.UnitY, 0.055f),
        new(Bone.Ribs, Vector3.UnitY, 0.055f),
        new(Bone.Chest, Vector3.UnitY, 0.055f),
        new(Bone.Neck, Vector3.UnitY, 0.035f),
        new(Bone.Head, new(0, 0.94f, 0.34f), 0.028f),
        new(Bone.ClavicleR, Vector3.UnitX, 0.05f, new(0.115f, 1.22f, 0), new(0.8f, 0.6f, 0), 0.07f),
        new(Bone.UpperArmR, -Vector3.UnitY, 0.042f),
        new(Bone.ForearmR, -Vector3.UnitY, 0.046f),
        new(Bone.HandR, -Vector3.UnitY, 0.022f),
        new(Bone.ThumbR, new(0, -0.3f, 0.95f), 0.008f, new(0.158f, 0.80f, 0.036f), new(0, 0.35f, 0.93f), 0.006f),
        new(Bone.FingersR, -Vector3.UnitY, 0.010f),
        new(Bone.TipsR, -Vector3.UnitY, 0.007f),
        new(Bone.ThighR, -Vector3.UnitY, 0.090f, default, Vector3.UnitX, 0.035f),
        new(Bone.ShinR, -Vector3.UnitY, 0.084f),
        new(Bone.FootR, new(0, -0.94f, 0.34f), 0.025f),
        new(Bone.ToesR, Vector3.UnitZ, 0.015f),
    ];

    static readonly Matrix4x4[] s_sculpted = new Matrix4x4[Skeleton.Bones], s_back = new Matrix4x4[Skeleton.Bones];

    static RiderFlesh()
    {
        var pose = new Pose().Limb(Bone.UpperArmR, 12, 34).Limb(Bone.ForearmR, 24).Limb(Bone.FingersR, spread: -22)
            .Limb(Bone.TipsR, spread: -26)
            .Limb(Bone.ThighR, 32, 16).Limb(Bone.ShinR, -36).Limb(Bone.FootR, 4);
        for (int i = 0; i < s_sculpted.Length; i++)
        {
            s_sculpted[i] = Matrix4x4.CreateTranslation(-Skeleton.Joint[i]) * Matrix4x4.CreateFromQuaternion(pose.TurnOf((Bone)i))
                * Matrix4x4.CreateTranslation(pose.PlaceOf((Bone)i));
            Matrix4x4.Invert(s_sculpted[i], out s_back[i]);
        }
    }

    /// <summary>The transforms from the modelled figure to each bone.</summary>
    public static Matrix4x4[] BindPoses => [.. s_back.Select((back, i) => back * Matrix4x4.CreateTranslation(-Skeleton.Joint[i]))];

    /// <summary>Returns where a point is on the standing figure if this bone moves it.</summary>
    public static Vector3 Standing(Bone bone, Vector3 p) => Vector3.Transform(p, s_back[(int)bone]);

    public static Func<Vector3, (Bone, float)[]> Stiff(Bone bone) => _ => [(bone, 1)];

    /// <summary>
    /// Returns the four bones with the largest weights at a point of the modelled figure. Cloth over both thighs is moved by both within
    /// the width 'drape'.
    /// </summary>
    public static (Bone Bone, float Share)[] At(Vector3 p, float drape = 0)
    {
        Span<float> shares = stackalloc float[Skeleton.Bones];
        bool left = p.X < 0;
        if (left) p = Skeleton.Flip(p);
        Share(p, shares, drape);
        if (drape > 0)
        {
            float other = shares[(int)Bone.ThighR] * 0.5f * (1 - Ramp(0, drape, p.X));
            (shares[(int)Bone.ThighL], shares[(int)Bone.ThighR]) = (other, shares[(int)Bone.ThighR] - other);
        }
        return Strongest(shares, left);
    }

    /// <summary>Returns the height on the standing figure for a point of the right side.</summary>
    public static float Height(Vector3 p)
    {
        Span<float> shares = stackalloc float[Skeleton.Bones];
        Share(p, shares, 0);
        float height = 0;
        for (int i = 0; i < shares.Length; i++) if (shares[i] > 0) height += Standing((Bone)i, p).Y * shares[i];
        return height;
    }

    static void Share(Vector3 p, Span<float> shares, float drape)
    {
        shares.Clear();
        shares[0] = 1;
        float arm = Ramp(0, 0.03f, Vector3.Dot(p - new Vector3(0.122f, 1.262f, -0.02f), new(0.955f, 0.295f, 0)));
        foreach (var border in s_borders)
        {
            int parent = (int)Skeleton.Parent[(int)border.Bone];
            if (shares[parent] == 0) continue;
            float share = Crossed(border, p, parent, border.Bone == Bone.ThighR ? MathF.Min(drape / WidestDrape, 1) : 0);
            // The arm depends only on the chest, even where it hangs lower.
            if (border.Bone is <= Bone.Chest or Bone.ClavicleR) share = float.Lerp(share, 1, arm);
            if (border.Bone == Bone.UpperArmR) share *= arm;
            share *= shares[parent];
            shares[(int)border.Bone] += share;
            shares[parent] -= share;
        }
    }

    static float Crossed(Border border, Vector3 p, int parent, float open)
    {
        var place = s_sculpted[parent];
        var along = Vector3.Normalize(Vector3.TransformNormal(border.Along, place)
            + Vector3.TransformNormal(border.Along, s_sculpted[(int)border.Bone]));
        float share = Ramp(-border.Blend, border.Blend, Vector3.Dot(p - Vector3.Transform(Skeleton.Joint[(int)border.Bone], place), along));
        if (border.GateBand == 0) return share;
        float gate = Ramp(0, border.GateBand, Vector3.Dot(p - Vector3.Transform(border.GateAt, place),
            Vector3.TransformNormal(border.Gate, place)));
        return share * float.Lerp(gate, 1, open);
    }

    static (Bone, float)[] Strongest(Span<float> shares, bool left)
    {
        var best = new List<(Bone Bone, float Share)>(8);
        for (int i = 0; i < shares.Length; i++) if (shares[i] > 0.004f) best.Add((left ? Skeleton.Other((Bone)i) : (Bone)i, shares[i]));
        best.Sort((a, b) => b.Share.CompareTo(a.Share));
        if (best.Count > 4) best.RemoveRange(4, best.Count - 4);
        float sum = best.Sum(b => b.Share);
        return [.. best.Select(b => (b.Bone, b.Share / sum))];
    }
}
