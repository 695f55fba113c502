namespace Engine;

/// <summary>Computes volume and direction of a sound from its position.</summary>
static class Hearing
{
    /// <summary>Limits the stereo effect, so that no sound comes from one side only.</summary>
    const float Widest = 0.8f;

    static Vector3 s_ear, s_reach, s_right;
    static bool s_hears;

    /// <summary>Called once a frame, after the cameras have moved.</summary>
    public static void Update()
    {
        var ear = Audio.Ear ? Audio.Ear : null;
        var reach = Audio.Reach ? Audio.Reach : ear;
        s_hears = reach != null;
        if (reach == null) return;
        s_reach = reach.Position;
        s_ear = ear?.Position ?? s_reach;
        s_right = (ear ?? reach).Right;
    }

    public static bool IsTooFar(Vector3 place, float far) => far > 0 && s_hears && Vector3.Distance(place, s_reach) >= far;

    /// <summary>Full volume up to near, then decreasing to 0 at far.</summary>
    public static float Gain(Vector3 place, float near, float far)
    {
        if (far <= 0 || !s_hears) return 1;
        float distance = Vector3.Distance(place, s_reach);
        if (distance <= near) return 1;
        if (distance >= far) return 0;
        float left = (far - distance) / (far - near);
        return left * left;
    }

    /// <summary>From -1 (left) to 1 (right). Very near sounds are heard on both sides.</summary>
    public static float Side(Vector3 place)
    {
        if (!s_hears) return 0;
        var way = place - s_ear;
        return Widest * Vector3.Dot(way, s_right) / MathF.Max(way.Length(), 1);
    }
}
