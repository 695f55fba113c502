/*
 * Models the objects that characters wear or hold as distance fields, each with a second function
 * that colours it by position. Of selects them by name; PortraitSitter attaches the worn ones when
 * it is created and the held ones in TakeInHand. GiveTo turns a field into a mesh and hangs it on
 * one bone, which it then follows. Field, colours and space share the coordinates of the standing
 * figure, so moving an object means changing all three.
 */
using static Content.Sdf;

namespace Content;

using RiderMotion;

/// <summary>
/// An object that a character always has. Its shape is defined on the standing figure, whose right palm is at (0.160, 0.77, 0).
/// </summary>
sealed class PortraitProp(Bone bone, Space space, Func<Vector3, float> field, Func<Vector3, uint> colour)
{
    /// <summary>The object needs a hand, so it is shown only in the character's own pose.</summary>
    public bool IsHeld { get; init; }
    public float Roughness { get; init; } = 0.6f;

    /// <summary>
    /// Adds a new object on each call, so a second call for the same bones would show the object
    /// twice.
    /// </summary>
    public void GiveTo(Transform[] bones, string layer)
    {
        var shape = Nets.Whole(field, space);
        shape.FindNormals(field, 0.001f);
        shape.Colours = Array.ConvertAll(shape.Points, place => (Colour32)Colour.Hex(colour(place)));
        // The mesh is in the figure's coordinates. Moving it back by the joint's position makes it
        // relative to the bone: a point at the joint lands on the bone's origin.
        var thing = new SceneObject("Prop", -Skeleton.Joint[(int)bone], layer: layer)
        {
            new MeshRenderer { Mesh = shape.ToMesh(), Materials = { new("Standard") { ["_Roughness"] = Roughness } } },
        };
        bones[(int)bone].Owner.Add(thing);
    }

    public static PortraitProp[] Of(string person) => person switch
    {
        "Zephine" => [Rope()], "Calyra" => [FieldGlasses(), Strap()], "Dorin" => [Carpenter()], "Pimsy" => [Pencil(), Ledger()],
        "Yolet" => [Stopwatch()], "Tamsa" => [Stick()], _ => [],
    };

    /// <summary>
    /// Pages show on the four narrow sides, where z is within 0.0125 of the middle. The label is
    /// 0.09 wide and 0.044 high and needs z above 0.165, so it is only on the front.
    /// </summary>
    public static PortraitProp Ledger() => new(Bone.Chest, new(new(-0.13f, 1.06f, 0.10f), new(0.13f, 1.36f, 0.21f), 0.003f),
        p => Box(p, new(0, 1.205f, 0.160f), new(0.094f, 0.124f, 0.017f), 0.004f),
        p => MathF.Abs(p.Z - 0.160f) < 0.0125f && (MathF.Abs(p.X) > 0.090f || MathF.Abs(p.Y - 1.205f) > 0.119f) ? 0xF1E7CFu
            : p.Z > 0.165f && MathF.Abs(p.X) < 0.045f && MathF.Abs(p.Y - 1.275f) < 0.022f ? 0xE9D9A8u : 0x8C3B32u) { IsHeld = true };

    /// <summary>A pencil in a hair knot.</summary>
    static PortraitProp Pencil() => new(Bone.Head, new(new(-0.12f, 1.63f, -0.16f), new(0.12f, 1.77f, -0.02f), 0.0018f),
        p => RoundCone(p, new(-0.092f, 1.652f, -0.064f), new(0.098f, 1.702f, -0.048f), 0.0048f, 0.0044f),
        p => p.X < -0.078f ? 0xC9665Au : p.X < -0.070f ? 0xB9BCC0u : p.X > 0.093f ? 0x3A2E28u : p.X > 0.084f ? 0xE8CFA4u : 0xE0A83Au);

    /// <summary>A carpenter's pencil behind the ear.</summary>
    static PortraitProp Carpenter() => new(Bone.Head, new(new(-0.12f, 1.50f, -0.08f), new(-0.06f, 1.62f, 0.09f), 0.0018f),
        p => RoundCone(p, new(-0.0970f, 1.553f, -0.066f), new(-0.0850f, 1.572f, 0.068f), 0.0050f, 0.0046f),
        p => p.Z > 0.064f ? 0x3A2E28u : p.Z > 0.052f ? 0xE8CFA4u : 0xC0392Bu);

    static PortraitProp FieldGlasses() => new(Bone.Chest, new(new(-0.07f, 1.09f, 0.10f), new(0.07f, 1.25f, 0.24f), 0.0024f), p =>
    {
        // The absolute x mirrors one tube into two. The shift puts everything 0.016 further
        // forward than the numbers below say: z 0.158 there is 0.174 on the figure.
        var q = new Vector3(MathF.Abs(p.X), p.Y, p.Z - 0.016f);
        float tube = Join(RoundCone(q, new(0.026f, 1.205f, 0.158f), new(0.030f, 1.130f, 0.164f), 0.0170f, 0.0235f),
            RoundCone(q, new(0.026f, 1.222f, 0.157f), new(0.026f, 1.205f, 0.157f), 0.0150f, 0.0150f), 0.002f);
        // The bar reaches 0.016 from the middle, past the tube's inner wall at about 0.008, so
        // both merge into one body.
        return Join(tube, Box(q, new(0, 1.180f, 0.160f), new(0.016f, 0.020f, 0.010f), 0.005f), 0.006f);
    }, p => p.Y < 1.1085f ? 0x8FA0A8u : p.Y > 1.214f ? 0x1E201Cu : 0x3B4036u) { Roughness = 0.45f };

    static PortraitProp Strap() => new(Bone.Chest, new(new(-0.15f, 1.19f, -0.02f), new(0.15f, 1.46f, 0.21f), 0.0026f), p =>
    {
        ReadOnlySpan<Vector3> way = [new(0.030f, 1.215f, 0.170f), new(0.052f, 1.275f, 0.152f), new(0.074f, 1.335f, 0.126f),
            new(0.092f, 1.385f, 0.084f),
            new(0.098f, 1.412f, 0.030f)];
        var q = p with { X = MathF.Abs(p.X) };
        // Starts above any distance that occurs in this small space, so the first segment always
        // replaces it.
        float d = 9;
        for (int i = 1; i < way.Length; i++) d = MathF.Min(d, RoundCone(q, way[i - 1], way[i], 0.0052f, 0.0052f));
        return d;
    }, _ => 0x6B4A30u);

    /// <summary>
    /// The case is the intersection of a cylinder along x and a slab, 0.017 thick. Its dial is on
    /// both flat sides within a radius of 0.031, and the dark hand runs upwards from just below the
    /// centre.
    /// </summary>
    static PortraitProp Stopwatch() => new(Bone.HandR, new(new(0.10f, 0.62f, -0.05f), new(0.20f, 0.78f, 0.11f), 0.0020f),
        p => Join(MathF.Max(new Vector2(p.Y - 0.708f, p.Z - 0.020f).Length() - 0.038f, MathF.Abs(p.X - 0.152f) - 0.0085f),
            RoundCone(p, new(0.152f, 0.708f, 0.056f), new(0.152f, 0.708f, 0.072f), 0.006f, 0.008f), 0.003f),
        p => new Vector2(p.Y - 0.708f, p.Z - 0.020f).Length() < 0.031f && MathF.Abs(p.X - 0.152f) > 0.0060f
            ? MathF.Abs(p.Z - 0.020f) < 0.0022f && p.Y > 0.704f ? 0x2A2624u : 0xF7F2E6u : 0xD9B45Au) { IsHeld = true, Roughness = 0.35f };

    static PortraitProp Stick() => new(Bone.HandR, new(new(0.11f, 0.69f, -0.80f), new(0.21f, 0.81f, 0.14f), 0.0042f), p =>
    {
        ReadOnlySpan<(Vector3 Place, float Wide)> way = [(new(0.156f, 0.752f, 0.10f), 0.0185f), (new(0.162f, 0.756f, -0.10f), 0.0115f),
            (new(0.154f, 0.748f, -0.36f), 0.0110f), (new(0.158f, 0.752f, -0.78f), 0.0090f)];
        float d = 9;
        // Neighbouring segments share a point and its radius, so the thickness changes without a
        // step, from 0.0185 at the front end to 0.0090 at the back.
        for (int i = 1; i < way.Length; i++) d = MathF.Min(d, RoundCone(p, way[i - 1].Place, way[i].Place, way[i - 1].Wide, way[i].Wide));
        return d;
    }, _ => 0x7A5638u) { IsHeld = true };

    /// <summary>A bridle in the left hand.</summary>
    public static PortraitProp Bridle() => new(Bone.HandL, new(new(-0.27f, 0.24f, -0.14f), new(-0.06f, 0.80f, 0.16f), 0.0045f), p =>
    {
        // An upright ellipse in the plane of y and z, scaled to a unit circle to get a rough
        // distance, which is combined with the distance in x to form a round cord.
        static float Loop(Vector3 p, float x, float y, float wide, float high) =>
            new Vector2((new Vector2(p.Z / wide, (p.Y - y) / high).Length() - 1) * wide, p.X - x).Length() - 0.0075f;
        return MathF.Min(MathF.Min(Loop(p, -0.160f, 0.560f, 0.075f, 0.215f), Loop(p, -0.175f, 0.590f, 0.055f, 0.180f)),
            Loop(p, -0.150f, 0.500f, 0.090f, 0.245f)) * 0.8f;
    }, p => p.Y < 0.30f ? 0xB9BCC0u : 0x5A3A26u);

    /// <summary>A coiled lead rope.</summary>
    static PortraitProp Rope() => new(Bone.HandR, new(new(0.08f, 0.46f, -0.13f), new(0.25f, 0.80f, 0.13f), 0.0032f), p =>
    {
        float d = 9;
        for (int i = 0; i < 3; i++)
        {
            // Each coil is 0.009 higher in radius and its centre 0.009 lower, so all three hang
            // from the same height: 0.650 + 0.110 = 0.632 + 0.128 = 0.760, just below the palm.
            float wide = 0.064f + i * 0.005f, high = 0.110f + i * 0.009f;
            var q = new Vector2(p.Z - 0.006f * (i - 1), p.Y - 0.650f + i * 0.009f);
            float ring = (new Vector2(q.X / wide, q.Y / high).Length() - 1) * MathF.Min(wide, high);
            d = MathF.Min(d, new Vector2(ring, p.X - 0.152f - i * 0.011f).Length() - 0.0066f);
        }
        // The factor shrinks the approximate distances but leaves the surface in place, because
        // zero stays zero.
        return d * 0.8f;
    }, _ => 0xD8C49Au) { IsHeld = true, Roughness = 0.9f };
}
