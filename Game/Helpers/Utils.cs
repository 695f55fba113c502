using Quorvik.Core;

/// <summary>General helper methods.</summary>
static partial class Utils
{
    /// <summary>Whether a ride is running and the main hub isn't open.</summary>
    public static bool IsInGame => GameplaySystemsManager.Exists && MainHubScreen.Instance == null;

    /// <summary>Whether the name of a sound event is set.</summary>
    public static bool IsValid(string? soundEvent) => !string.IsNullOrEmpty(soundEvent);

    /// <summary>The horizontal direction of an object, in degrees.</summary>
    public static float GetYaw(Transform transform) => GetYaw(transform.Rotation);
    public static float GetYaw(Quaternion turn) =>
        float.RadiansToDegrees(MathF.Atan2(2 * (turn.W * turn.Y + turn.X * turn.Z), 1 - 2 * (turn.Y * turn.Y + turn.Z * turn.Z)));

    /// <summary>Draws a random index by weight; returns -1 when all weights are 0.</summary>
    /// <param name="drawn">The random number between 0 and the sum of all weights.</param>
    public static int GetRandomWeightedIndex(IReadOnlyList<float> weights, out float drawn)
    {
        float sum = 0;
        int last = -1;
        for (int i = 0; i < weights.Count; i++)
            if (weights[i] > 0) (sum, last) = (sum + weights[i], i);
        drawn = -1;
        if (last < 0) return -1;
        drawn = Chance.Random.NextSingle() * sum;
        float passed = 0;
        for (int i = 0; i < last; i++)
        {
            if (weights[i] <= 0) continue;
            passed += weights[i];
            if (passed >= drawn) return i;
        }
        return last;
    }

    /// <summary>Moves overlapping circles apart, in a limited number of iterations.</summary>
    public static void SeparateOverlappingCircles(List<Vector2> positions, float radius, int maxIterations, float padding)
    {
        if (maxIterations < 1 || positions.Count < 2) return;
        float distance = 2 * (radius + padding);
        SpreadEqual(positions, distance / 2);
        bool hasMoved = true;
        for (int pass = 0; pass < maxIterations && hasMoved; pass++)
        {
            hasMoved = false;
            for (int i = 0; i < positions.Count; i++)
                for (int j = i + 1; j < positions.Count; j++) hasMoved |= Push(positions, i, j, distance);
        }
    }

    /// <summary>Circles at the same position have no direction to move in, so they are first placed on a circle around it.</summary>
    static void SpreadEqual(List<Vector2> positions, float radius)
    {
        for (int i = 0; i < positions.Count; i++)
        {
            var place = positions[i];
            int count = 0;
            for (int j = i; j < positions.Count; j++) count += positions[j] == place ? 1 : 0;
            if (count < 2) continue;
            for (int j = i, k = 0; j < positions.Count; j++)
            {
                if (positions[j] != place) continue;
                var (sin, cos) = MathF.SinCos(MathF.Tau * k++ / count);
                positions[j] += new Vector2(cos, sin) * radius;
            }
        }
    }

    static bool Push(List<Vector2> positions, int i, int j, float distance)
    {
        var delta = positions[i] - positions[j];
        float length = delta.Length();
        if (length >= distance) return false;
        var way = length > 0 ? delta / length : Vector2.UnitX;
        positions[i] += way * (distance - length) * 0.5f;
        positions[j] -= way * (distance - length) * 0.5f;
        return true;
    }
}
