/// <summary>Finds slopes ahead of a horse that are too steep for it, uphill or downhill.</summary>
static class SteepLand
{
    /// <summary>
    /// Distance in metres between two tested points, and degrees that are subtracted from the steepest slope the horse can take.
    /// </summary>
    const float Stride = 0.5f, Care = 2.5f;

    static readonly uint s_floors = Layers.Mask("Default");

    /// <summary>
    /// Finds the nearest slope from this position in this direction that the horse can't take. The returned face is horizontal and points
    /// towards the horse, also for a drop.
    /// </summary>
    public static bool Find(CapsuleMotor motor, Vector3 from, Vector3 direction, float reach, out Vector3 face,
        out float distance)
    {
        float leastLevel = MathF.Cos(float.DegreesToRadians(motor.MaxSlope - Care));
        for (distance = Stride; distance <= reach; distance += Stride)
        {
            var place = from + direction * distance;
            if (!Height(place, out place.Y, out var normal) || normal.Y >= leastLevel) continue;
            var downhill = Vector3.Normalize(normal with { Y = 0 });
            bool falls = Vector3.Dot(downhill, direction) > 0;
            face = falls ? -downhill : downhill;
            // A low bank is no obstacle: the horse steps over it.
            if (!Height(place - face * 1.5f, out float beyond, out _)
                || MathF.Abs(beyond - place.Y) < (falls ? motor.DeepestDrop - 0.15f : motor.StepHeight))
                continue;
            if (IsBridged(place, from.Y)) continue;
            // The edge is ragged, so the face is turned a little towards the horse: otherwise the horse would run along it as along a
            // wall.
            face = Vector3.Normalize(face - direction * 0.45f);
            return true;
        }
        face = default;
        return false;
    }

    public static bool Height(Vector3 place, out float height, out Vector3 normal)
    {
        for (int land = 0; land < Terrain.All.Count; land++)
            if (Terrain.All[land].Height(place, out height, out normal)) return true;
        (height, normal) = (place.Y, Vector3.UnitY);
        return false;
    }

    static bool IsBridged(Vector3 place, float level) =>
        Physics.Find(new(place with { Y = MathF.Max(level, place.Y) + 2 }, -Vector3.UnitY, 4, s_floors), out var floor)
        && floor.Collider is not TerrainCollider && floor.Normal.Y > 0.9f;
}
