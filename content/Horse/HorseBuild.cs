using static Content.Sdf;

namespace Content;

using HorseMotion;

/// <summary>
/// The build of a horse relative to the riding horse, for which all factors are 1. A build deforms space, so body, hair, joints and tack
/// all follow it, and builds can be blended.
/// </summary>
record struct HorseBuild()
{
    public float Size = 1, Legs = 1, Bone = 1, Hooves = 1, Width = 1, Depth = 1, Length = 1;
    public float NeckLength = 1, NeckDepth = 1, NeckWidth = 1, Head = 1, Muzzle = 1, Ears = 1;
    /// <summary>How many metres the profile of the nose is convex; negative values make it concave.</summary>
    public float Profile;
    /// <summary>Additional height of the crest and depth of the belly, in metres.</summary>
    public float Crest, Belly;

    public static readonly HorseBuild Riding = new();
    public static readonly HorseBuild Pony = new()
    {
        Size = 0.80f, Legs = 0.86f, Bone = 1.12f, Hooves = 1.08f, Width = 1.14f, Depth = 1.06f, Length = 0.95f, Belly = 0.03f,
        NeckLength = 0.84f, NeckDepth = 1.10f, NeckWidth = 1.20f, Crest = 0.008f, Head = 1.07f, Muzzle = 0.93f,
        Ears = 0.84f, Profile = -0.008f
    };
    public static readonly HorseBuild Draught = new()
    {
        Size = 1.13f, Legs = 0.94f, Bone = 1.27f, Hooves = 1.34f, Width = 1.24f, Depth = 1.12f, Length = 0.98f, Belly = 0.015f,
        NeckLength = 0.92f, NeckDepth = 1.20f, NeckWidth = 1.38f, Crest = 0.024f, Head = 1.06f, Muzzle = 1.03f,
        Ears = 0.88f, Profile = 0.012f
    };
    public static readonly HorseBuild Foal = new()
    {
        Size = 0.64f, Legs = 1.34f, Bone = 1.04f, Hooves = 0.88f, Width = 0.80f, Depth = 0.80f, Length = 0.74f,
        NeckLength = 0.78f, NeckDepth = 0.80f, NeckWidth = 0.88f, Crest = -0.012f, Head = 1.10f, Muzzle = 0.78f,
        Ears = 1.10f, Profile = 0.010f
    };

    public static readonly (string Name, HorseBuild Build)[] All = [("Riding", Riding), ("Pony", Pony),
        ("Draught", Draught), ("Foal", Foal)];

    /// <summary>Returns the shape deformed by this build.</summary>
    public readonly Shape Bend(Shape shape)
    {
        if (this == Riding) return shape;
        var build = this;
        return shape with
        {
            Points = [.. shape.Points.AsParallel().AsOrdered().Select(build.Place)],
            Normals = [.. Enumerable.Range(0, shape.Points.Length).AsParallel().AsOrdered()
                .Select(i => build.Turn(shape.Points[i], shape.Normals[i], Vector3.Normalize(shape.Tangents[i].AsVector3())))],
        };
    }

    public readonly Vector3 Place(Vector3 p)
    {
        float side = MathF.Sign(p.X);
        p.X = MathF.Abs(p.X);
        Vector3 q = Trunk(p);
        q = Vector3.Lerp(q, Neck(p), Ramp(0.02f, 0.36f, HorseBody.ToNeck(p).Z));
        q = Vector3.Lerp(q, Skull(p), HorseHead.Share(p));
        q = Vector3.Lerp(q, Ear(p), Ramp(-0.01f, 0.03f, HorseHead.EarHeight(p)) * Ramp(1.9f, 1.94f, p.Y)
            * Ramp(0.02f, 0.04f, p.X) * Ramp(1.0f, 1.05f, p.Z));
        float middle = HorseBody.LegMiddle(p), reach = (p.Z > 0 ? 0.10f : 0.13f) + 0.10f * Ramp(0.82f, 1f, p.Y);
        q = Vector3.Lerp(q, Leg(p, middle),
            Ramp(1.05f, 0.74f, p.Y) * Ramp(reach * 1.35f, reach, MathF.Abs(p.Z - middle)) * Ramp(0.02f, 0.09f, p.X));
        return q * new Vector3(side, 1, 1) * Size;
    }

    /// <summary>Returns the normal after the deformation, calculated from two short steps along the surface.</summary>
    public readonly Vector3 Turn(Vector3 p, Vector3 normal, Vector3 tangent)
    {
        const float Step = 0.002f;
        Vector3 at = Place(p), u = Place(p + tangent * Step) - at, v = Place(p + Vector3.Cross(normal, tangent) * Step) - at;
        return Vector3.Normalize(Vector3.Cross(u, v));
    }

    readonly Vector3 Trunk(Vector3 p)
    {
        float lift = 0.88f * (Legs - 1), belly = Belly * Ramp(1.1f, 0.8f, p.Y) * Ramp(0.45f, 0.1f, MathF.Abs(p.Z));
        return new(p.X * Width, 1.14f + (p.Y - 1.14f) * Depth + lift - belly, p.Z * Length);
    }

    readonly Vector3 Neck(Vector3 p)
    {
        Vector3 q = HorseBody.ToNeck(p);
        q.Y = q.Y * NeckDepth + Crest * Ramp(-0.05f, 0.15f, q.Y) * MathF.Sin(Math.Clamp(q.Z / 0.9f, 0, 1) * MathF.PI);
        Vector3 root = HorseBody.FromNeck(default);
        return Trunk(root) + HorseBody.FromNeck(new(q.X * NeckWidth, q.Y, q.Z * NeckLength)) - root;
    }

    readonly Vector3 Skull(Vector3 p)
    {
        Vector3 q = HorseHead.ToHead(p);
        q.Y += Profile * MathF.Exp(-MathF.Pow((q.Z - 0.30f) / 0.12f, 2)) * Ramp(-0.02f, 0.05f, q.Y);
        q.Z = q.Z < 0.2f ? q.Z : 0.2f + (q.Z - 0.2f) * Muzzle;
        return Neck(Joints.Poll) + (HorseHead.FromHead(q) - Joints.Poll) * Head;
    }

    readonly Vector3 Ear(Vector3 p) => Skull(Joints.EarBase) + (p - Joints.EarBase) * Ears * Head;

    readonly Vector3 Leg(Vector3 p, float middle)
    {
        float root = p.Z > 0 ? 0.50f : -0.60f, thick = Bone * float.Lerp(Hooves / Bone, 1, Ramp(0.05f, 0.14f, p.Y));
        // The upper end of the leg must fit the trunk, whose size doesn't depend on the bones' thickness.
        float deep = float.Lerp(thick, Length, Ramp(0.55f, 1.0f, p.Y));
        float core = root * Length + (middle - root) * (0.4f + 0.6f * Legs);
        return new(0.15f * (0.5f + 0.5f * Width) + (p.X - 0.15f) * thick, p.Y * Legs, core + (p.Z - middle) * deep);
    }
}
