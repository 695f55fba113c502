/// <summary>The water in the trough, where horses drink.</summary>
sealed class TroughWater : Component
{
    /// <summary>Half of the size of the water that a mouth can reach beside the walls, in metres.</summary>
    const float HalfLong = 1.5f, HalfWide = 0.22f;
    /// <summary>
    /// How far in front of its position a horse of usual size can drink, in metres. A horse that stands along the trough can't: its nose
    /// would be in the wall.
    /// </summary>
    const float Nearest = 1.05f, Farthest = 1.5f;
    /// <summary>The distance between two tested places, in metres.</summary>
    const float Step = 0.05f;
    /// <summary>How far to the side the horse can drink, in metres.</summary>
    const float Aside = 0.3f;

    /// <summary>The story switches between a full and a low one; for a moment, both or none are shown.</summary>
    static readonly List<TroughWater> s_shown = [];

    /// <summary>Finds the water in front of a horse that it can reach over the wall.</summary>
    public static bool Find(Transform horse, float size, out Vector3 surface)
    {
        surface = default;
        if (s_shown is not [.., var trough]) return false;
        float best = Aside * size;
        bool isFound = false;
        for (float ahead = Nearest; ahead <= Farthest; ahead += Step)
        {
            var mouth = Vector3.Transform(horse.Position + horse.Forward * (ahead * size), trough.Transform.ToLocal) with { Y = 0 };
            var water = new Vector3(Math.Clamp(mouth.X, -HalfLong, HalfLong), 0, Math.Clamp(mouth.Z, -HalfWide, HalfWide));
            float away = Vector3.Distance(water, mouth);
            if (away >= best) continue;
            (best, isFound, surface) = (away, true, Vector3.Transform(water, trough.Transform.ToWorld));
        }
        return isFound;
    }

    protected override void OnEnable() => s_shown.Add(this);
    protected override void OnDisable() => s_shown.Remove(this);

    [AtStart]
    static void Reset() => s_shown.Clear();
}
