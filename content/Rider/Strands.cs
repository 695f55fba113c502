namespace Content;

using RiderMotion;

/// <summary>Collects locks of hair as thin, tapering prisms along a path, with an edge on the outside. Curls are rounder.</summary>
sealed class Strands
{

    public readonly record struct Corner(Vector3 Place, Vector3 Normal, Vector3 Along, float Strand, float Open);

    int m_count;

    public List<Corner> Corners { get; } = [];
    public List<int> Triangles { get; } = [];

    /// <summary>Adds a lock. Width and thickness are in metres; a taper of 0 gives a round end, 1 a long point.</summary>
    public void Add(Vector3[] way, float width, float thick, Func<Vector3, Vector3> outward, float taper)
    {
        int first = Corners.Count;
        float id = m_count++ * 3.1f;
        // Flat locks share the light of the whole head. With their own normals they would look like slats.
        float round = MathF.Min(thick / width, 1);
        int around = round > 0.5f ? 5 : 3;
        for (int i = 0; i < way.Length; i++)
        {
            float t = i / (way.Length - 1f), size = MathF.Min(0.25f + t * 4, 1) * (1 - 0.95f * MathF.Pow(t, 2 + (1 - taper) * 14));
            var along = Vector3.Normalize(way[Math.Min(i + 1, way.Length - 1)] - way[Math.Max(i - 1, 0)]);
            var normal = outward(way[i]);
            normal = Vector3.Normalize(normal - along * Vector3.Dot(normal, along));
            var side = Vector3.Cross(along, normal);
            for (int k = 0; k < around; k++)
            {
                float a = (0.25f + k / (float)around) * MathF.Tau, c = MathF.Cos(a), s = MathF.Sin(a);
                Corners.Add(new(way[i] + (side * (c * width) + normal * (s * thick)) * (size * 0.5f),
                    Vector3.Normalize(side * (c * float.Lerp(0.35f, 1, round)) + normal * float.Lerp(1, s, round)),
                    along, id + c * width * 30, Math.Clamp(0.78f + 0.22f * s + 0.15f * t, 0.3f, 1)
                        * (0.80f + 0.20f * MathF.Min(1, t * 3))));
                if (i == 0) continue;
                int b = first + i * around + k, d = first + i * around + (k + 1) % around;
                Triangles.AddRange([b - around, b, d, b - around, d, d - around]);
            }
        }
    }

    /// <summary>Returns the bones for hanging hair: below the chin, it swings with the hair bones or lies on the chest.</summary>
    public static (Bone, float)[] Hang(Vector3 p)
    {
        float low = Sdf.Ramp(1.47f, 1.38f, p.Y);
        if (low <= 0) return [(Bone.Head, 1)];
        return p.Z < -0.03f ? [(Bone.Head, 1 - low), (Bone.HairMid, low)] : [(Bone.Head, 1 - low), (Bone.Chest, low)];
    }
}
