using static Content.Sdf;

namespace Content;

using HorseMotion;

/// <summary>What a horse wears to be ridden, cut to the body it lies on. Colour green is 1 where it is metal.</summary>
static class HorseTack
{
    /// <summary>Where the bit comes out of the mouth.</summary>
    static readonly Vector3 s_bit = HorseHead.FromHead(new(0.062f, -0.034f, 0.452f));

    public static IEnumerable<(string Name, Shape Shape)> All(HorseFlesh flesh)
    {
        var blanket = Worn(Blanket, new(new(0, 0.85f, -0.42f), new(0.34f, 1.62f, 0.50f), 0.007f), 700, hidden: UnderSaddle);
        var saddle = Worn(p => MathF.Min(Saddle(p), Stirrup(p)), new(new(0, 0.70f, -0.34f), new(0.42f, 1.66f, 0.46f), 0.006f), 2200, Stirrup);
        var bridle = Worn(p => MathF.Min(Bridle(p), Ring(p)), new(new(0, 1.40f, 0.95f), new(0.16f, 2.02f, 1.62f), 0.004f), 1500, Ring);
        var space = new Space(new(0, 1.45f, 0.40f), new(0.22f, 1.75f, 1.50f), 0.006f);
        Shape reins = Worn(p => Reins(p, s_reins), space, 600), held = Worn(p => Reins(p, s_held), space, 600);
        flesh.Bind(blanket);
        flesh.Bind(bridle);
        // A saddle does not bend with the back.
        saddle.Weights = [.. saddle.Points.Select(p => p.Y > 0.95f || MathF.Abs(p.X) > 0.2f ? Only(Bone.Chest) : flesh.At(p))];
        reins.Weights = [.. reins.Points.Select(Held)];
        held.Weights = [.. held.Points.Select(Held)];
        foreach (var (name, shape) in new[] { ("Blanket", blanket), ("Saddle", saddle), ("Bridle", bridle), ("Reins", reins), ("HeldReins", held) })
            for (int level = 0; level < 3; level++) yield return ($"{name}{level}", level == 0 ? shape : Far(shape, level));
    }

    /// <summary>Coarser, and a little further off: coarse bodies would come through.</summary>
    static Shape Far(Shape shape, int level)
    {
        var far = Reduce.To(shape, shape.TriangleCount >> level);
        return far with { Points = [.. far.Points.Zip(far.Normals, (p, normal) => p + normal * (0.010f * level))] };
    }

    /// <summary>The side that lies on the horse is left away.</summary>
    static Shape Worn(Func<Vector3, float> field, Space space, int triangles, Func<Vector3, float>? metal = null, Func<Vector3, float>? hidden = null)
    {
        var half = Tailor.Without(Nets.Half(field, space), p => HorseBody.Distance(p) - 0.003f);
        if (hidden != null) half = Tailor.Without(half, hidden);
        var shape = Reduce.To(half, triangles / 2).Mirrored();
        shape.Normals = [.. shape.Points.AsParallel().AsOrdered().Select(p => Normal(field, p))];
        shape.Uvs = [.. shape.Points.Select(p => new Vector2(p.Z, p.Y) * 4)];
        shape.Colours = [.. shape.Points.Select(p => new Colour32(127, (byte)(metal?.Invoke(p) < 0.004f ? 1 : 0), 0))];
        shape.FindTangents();
        return shape;
    }

    /// <summary>What lies close to the body is lit like it; thin edges would otherwise turn dark.</summary>
    static Vector3 Normal(Func<Vector3, float> field, Vector3 p) =>
        Vector3.Normalize(Field.Normal(field, p, 0.002f) + Field.Normal(HorseBody.Earless, p, 0.01f) * 1.4f * MathF.Exp(-25 * MathF.Max(0, HorseBody.Earless(p) - 0.02f)));

    /// <summary>A layer over the body, as far as the outline reaches.</summary>
    static float Sheet(Vector3 p, float from, float thick, float outline)
    {
        float layer = MathF.Abs(HorseBody.Earless(p) - from - thick / 2) - thick / 2;
        return Cut(layer, outline, 0.004f);
    }

    static float Blanket(Vector3 p) =>
        Sheet(p, 0.001f, 0.013f, Box(p, new(0, 1.36f, 0.025f + 0.06f * (p.Y - 1.3f)), new(1, 0.34f, 0.315f), 0.09f));

    static float UnderSaddle(Vector3 p) => MathF.Min(Flap(p), Skirt(p)) + 0.04f;
    static float Flap(Vector3 p) => Ellipsoid(p, new(0, 1.20f, 0.155f + 0.16f * (1.2f - p.Y)), new(1, 0.285f, 0.19f));
    static float Skirt(Vector3 p) => Ellipsoid(p, new(0, 1.48f, 0.06f), new(0.22f, 0.14f, 0.27f));

    static float Saddle(Vector3 p)
    {
        p.X = MathF.Abs(p.X);
        float flap = Sheet(p, 0.012f, 0.014f, Flap(p));
        float roll = RoundCone(p, new(0.248f, 1.33f, 0.332f), new(0.268f, 1.12f, 0.340f), 0.019f, 0.014f);
        float pommel = RoundCone(p, new(0, 1.512f, 0.265f), new(0.050f, 1.490f, 0.250f), 0.034f, 0.030f);
        float cantle = RoundCone(p, new(0, 1.514f, -0.190f), new(0.110f, 1.478f, -0.145f), 0.044f, 0.038f);
        float seat = Join(Join(Ellipsoid(p, new(0, 1.452f, 0.04f), new(0.125f, 0.062f, 0.23f)), pommel, 0.06f), cantle, 0.07f);
        float skirt = Sheet(p, 0.014f, 0.026f, Skirt(p));
        float girth = Sheet(p, 0.002f, 0.014f, MathF.Max(MathF.Abs(p.Z - 0.205f) - 0.042f, p.Y - 1.12f));
        return MathF.Min(Join(Join(Join(seat, skirt, 0.04f), flap, 0.02f), roll, 0.03f), MathF.Min(girth, Leather(p)));
    }

    const float StirrupAhead = 0.16f;

    /// <summary>The strap that a stirrup hangs from.</summary>
    static float Leather(Vector3 p) =>
        MathF.Max(MathF.Abs(p.Z - StirrupAhead) - 0.014f, new Vector2(MathF.Abs(p.X - float.Lerp(0.333f, 0.262f, (p.Y - 0.9f) / 0.45f)) - 0.004f, MathF.Max(MathF.Abs(p.Y - 1.17f) - 0.21f, 0)).Length() - 0.003f);

    /// <summary>A bow over the instep and a flat tread, right under the rider's foot.</summary>
    static float Stirrup(Vector3 p)
    {
        p = p with { X = MathF.Abs(p.X) } - new Vector3(0.335f, 0.930f, StirrupAhead);
        float bow = new Vector2(new Vector2(p.Z, MathF.Max(p.Y - 0.01f, 0)).Length() - 0.058f, p.X).Length() - 0.0065f;
        return MathF.Min(MathF.Max(bow, -0.038f - p.Y), Box(p, new(0, -0.038f, 0), new(0.022f, 0.006f, 0.060f), 0.003f));
    }

    /// <summary>Noseband, cheek pieces over the poll, browband and throat lash, as seen on the head from the side.</summary>
    static float Bridle(Vector3 p)
    {
        var head = HorseHead.ToHead(p);
        var side = new Vector2(head.Z, head.Y);
        float nose = MathF.Abs(head.Z - 0.335f) - 0.012f;
        float cheek = Strap(side, new(0.452f, -0.034f), new(0.075f, 0.030f), 0.009f);
        float crown = Strap(side, new(0.075f, 0.030f), new(-0.050f, 0.120f), 0.011f);
        float brow = Strap(side, new(0.068f, 0.034f), new(0.072f, 0.130f), 0.010f);
        float throat = Strap(side, new(0.050f, 0.040f), new(0.112f, -0.210f), 0.007f);
        return Sheet(p, 0.001f, 0.009f, MathF.Min(MathF.Min(nose, cheek), MathF.Min(MathF.Min(crown, brow), throat)));
    }

    static float Strap(Vector2 p, Vector2 from, Vector2 to, float half)
    {
        Vector2 way = to - from, off = p - from;
        return (off - way * Math.Clamp(Vector2.Dot(off, way) / way.LengthSquared(), 0, 1)).Length() - half;
    }

    static float Ring(Vector3 p)
    {
        p = p with { X = MathF.Abs(p.X) } - s_bit;
        return new Vector2(new Vector2(p.Y, p.Z).Length() - 0.026f, p.X - 0.004f).Length() - 0.0045f;
    }

    /// <summary>Without a rider the reins lie over the neck.</summary>
    static readonly Vector4[] s_reins =
    [
        .. new Vector3[] { s_bit, new(0.115f, 1.535f, 1.20f), new(0.146f, 1.500f, 0.95f) }.Select(p => new Vector4(p, ReinThickness)),
        .. new Vector3[] { new(0.150f, 1.525f, 0.74f), new(0.125f, 1.590f, 0.58f), new(0.060f, 1.655f, 0.50f), new(0, 1.668f, 0.48f) }
            .Select(p => new Vector4(OnNeck(p), ReinThickness)),
    ];
    /// <summary>With one they are taken up: along the neck to both hands, and what is left hangs between them.</summary>
    static readonly Vector4[] s_held =
    [
        .. new Vector3[] { s_bit, new(0.108f, 1.560f, 1.20f) }.Select(p => new Vector4(p, ReinThickness)),
        .. new Vector3[] { new(0.128f, 1.600f, 0.95f), new(0.112f, 1.640f, 0.74f) }.Select(p => new Vector4(OnNeck(p), ReinThickness)),
        .. new Vector3[] { new(0.068f, 1.668f, 0.50f), new(0.050f, 1.610f, 0.47f), new(0, 1.575f, 0.46f) }.Select(p => new Vector4(p, ReinThickness)),
    ];
    const float ReinThickness = 0.0075f;

    static Vector3 OnNeck(Vector3 p)
    {
        for (int i = 0; i < 12; i++) p -= Field.Normal(HorseBody.Earless, p, 0.005f) * (HorseBody.Earless(p) - 0.016f) * 0.8f;
        return p;
    }

    static float Reins(Vector3 p, Vector4[] way) => Chain(p with { X = MathF.Abs(p.X) }, 0.004f, way);

    /// <summary>From the mouth to the rider's hands.</summary>
    static BoneWeights Held(Vector3 p)
    {
        float far = Math.Clamp((s_bit.Z - p.Z) / (s_bit.Z - Joints.Reins.Z), 0, 1);
        return new((ushort)Bone.Head, (ushort)Bone.Reins, 0, 0, new(1 - far, far, 0, 0));
    }

    static BoneWeights Only(Bone bone) => new((ushort)bone, 0, 0, 0, Vector4.UnitX);
}
