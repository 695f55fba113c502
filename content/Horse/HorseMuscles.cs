using static Content.Sdf;

namespace Content;

/// <summary>The muscles and furrows that are visible through the coat, defined on the side view (Z, Y).</summary>
static class HorseMuscles
{
    /// <summary>A curved stroke that fades towards both ends.</summary>
    sealed class Stroke(float width, float height, Vector2 from, Vector2 through, Vector2 to)
    {
        readonly Vector2 m_middle = (from + to) / 2, m_way = Vector2.Normalize(to - from);
        readonly float m_half = Vector2.Distance(from, to) / 2;

        public float Height => height;

        /// <summary>Returns the square of the distance from the stroke's centre line: 0 in the middle, 1 at the edge.</summary>
        public float DistanceSquared(Vector2 p)
        {
            float along = Vector2.Dot(p - m_middle, m_way) / m_half, across = (Across(p) - Across(through) * (1 - along * along)) / width;
            return along * along + across * across;
        }

        float Across(Vector2 p) => (p.X - m_middle.X) * m_way.Y - (p.Y - m_middle.Y) * m_way.X;
    }

    static readonly Stroke[] s_muscles =
    [
        new(0.060f, 0.014f, new(1.02f, 1.85f), new(0.82f, 1.51f), new(0.64f, 1.10f)), // from the poll to the arm
        new(0.085f, 0.014f, new(1.00f, 1.92f), new(0.72f, 1.71f), new(0.50f, 1.48f)), // below the crest
        new(0.110f, 0.019f, new(0.32f, 1.46f), new(0.50f, 1.26f), new(0.67f, 1.00f)), // shoulder blade
        new(0.115f, 0.024f, new(0.39f, 1.29f), new(0.385f, 1.09f), new(0.45f, 0.90f)), // triceps
        new(0.066f, 0.020f, new(0.62f, 1.04f), new(0.50f, 0.97f), new(0.37f, 0.92f)),
        new(0.050f, 0.012f, new(0.66f, 1.17f), new(0.68f, 1.08f), new(0.66f, 0.98f)), // point of shoulder
        new(0.046f, 0.015f, new(0.57f, 0.94f), new(0.562f, 0.77f), new(0.545f, 0.58f)), // forearm
        new(0.036f, 0.011f, new(0.46f, 0.90f), new(0.475f, 0.75f), new(0.50f, 0.58f)),
        new(0.085f, 0.010f, new(-0.28f, 1.39f), new(-0.37f, 1.36f), new(-0.48f, 1.32f)), // point of hip
        new(0.135f, 0.019f, new(-0.32f, 1.44f), new(-0.55f, 1.34f), new(-0.72f, 1.17f)), // croup
        new(0.120f, 0.025f, new(-0.50f, 1.33f), new(-0.45f, 1.11f), new(-0.44f, 0.90f)), // from the hip to the stifle
        new(0.115f, 0.027f, new(-0.70f, 1.34f), new(-0.675f, 1.06f), new(-0.50f, 0.84f)), // thigh
        new(0.046f, 0.009f, new(-0.80f, 1.30f), new(-0.835f, 1.08f), new(-0.74f, 0.82f)), // buttock
        new(0.050f, 0.014f, new(-0.50f, 0.89f), new(-0.585f, 0.76f), new(-0.68f, 0.62f)), // gaskin
        new(0.042f, 0.011f, new(-0.65f, 0.93f), new(-0.69f, 0.81f), new(-0.73f, 0.70f)),
    ];

    static readonly Stroke[] s_furrows =
    [
        new(0.030f, 0.010f, new(0.68f, 1.14f), new(0.85f, 1.42f), new(1.02f, 1.73f)), // jugular groove
        new(0.110f, 0.010f, new(-0.20f, 1.42f), new(-0.30f, 1.22f), new(-0.30f, 0.98f)), // flank
        new(0.028f, 0.009f, new(-0.765f, 0.58f), new(-0.752f, 0.67f), new(-0.715f, 0.78f)), // above the hock
        new(0.012f, 0.0035f, new(-0.735f, 0.18f), new(-0.732f, 0.35f), new(-0.738f, 0.54f)), // before the tendons
        new(0.012f, 0.0035f, new(0.510f, 0.18f), new(0.511f, 0.32f), new(0.509f, 0.48f)),
    ];

    /// <summary>
    /// Returns how far the skin is raised, in metres. It is 0 along the middle plane, so that the outline doesn't change.
    /// </summary>
    public static float Height(Vector3 p)
    {
        var side = new Vector2(p.Z, p.Y);
        float cubes = 0, sunk = 0;
        // The combination of cubes gives a soft crease between two muscles instead of adding their heights.
        foreach (var muscle in s_muscles)
        {
            float far = muscle.DistanceSquared(side);
            if (far < 2) cubes += MathF.Pow(muscle.Height * Ramp(2, -0.6f, far), 3);
        }
        foreach (var furrow in s_furrows) sunk += furrow.Height * MathF.Pow(MathF.Max(0, 1 - furrow.DistanceSquared(side)), 2);
        float outside = p.Y < 1.1f ? float.Lerp(Ramp(0.10f, 0.19f, p.X), 1, Ramp(0.95f, 1.1f, p.Y)) : 1;
        return (MathF.Cbrt(cubes) * outside - sunk) * Ramp(0, 0.13f, p.X);
    }
}
