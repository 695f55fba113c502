/// <summary>The water in the trough, where horses drink.</summary>
sealed class TroughWater : Component
{
    /// <summary>Half of the size of the water that a mouth can reach beside the walls, and how far from it the mouth may be, in metres.</summary>
    const float HalfLong = 1.5f, HalfWide = 0.22f, Near = 0.85f;

    static TroughWater? s_shown;

    /// <summary>Finds the water that is nearest to the mouth of a horse.</summary>
    public static bool Find(Vector3 mouth, out Vector3 surface)
    {
        surface = default;
        if (s_shown is not { } trough) return false;
        var place = Vector3.Transform(mouth, trough.Transform.ToLocal);
        surface = Vector3.Transform(
            new Vector3(Math.Clamp(place.X, -HalfLong, HalfLong), 0, Math.Clamp(place.Z, -HalfWide, HalfWide)), trough.Transform.ToWorld);
        return Vector3.Distance(surface, mouth with { Y = surface.Y }) < Near;
    }

    protected override void OnEnable() => s_shown = this;

    protected override void OnDisable()
    {
        if (s_shown == this) s_shown = null;
    }

    [AtStart]
    static void Reset() => s_shown = null;
}
