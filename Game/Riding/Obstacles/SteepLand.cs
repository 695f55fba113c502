/// <summary>Finds where the land ahead of a horse rises or falls more steeply than it can go.</summary>
static class SteepLand
{
    /// <summary>Metres between two looks, and degrees by which a horse is more careful than its legs need it to be.</summary>
    const float Stride = 0.5f, Care = 2.5f;

    static readonly uint s_floors = Layers.Mask("Default");

    /// <summary>The face is level and looks at the horse, that of a brink too.</summary>
    public static bool Find(CapsuleMotor motor, Vector3 direction, float reach, out Vector3 face, out float distance)
    {
        float leastLevel = MathF.Cos(float.DegreesToRadians(motor.MaxSlope - Care));
        for (distance = Stride; distance <= reach; distance += Stride)
        {
            var place = motor.Position + direction * distance;
            if (!Height(place, out place.Y, out var normal) || normal.Y >= leastLevel) continue;
            var downhill = Vector3.Normalize(normal with { Y = 0 });
            bool falls = Vector3.Dot(downhill, direction) > 0;
            face = falls ? -downhill : downhill;
            // A low bank is a step.
            if (!Height(place - face * 1.5f, out float beyond, out _)
                || MathF.Abs(beyond - place.Y) < (falls ? motor.DeepestDrop - 0.15f : motor.StepHeight))
                continue;
            if (IsBridged(place, motor.Position.Y)) continue;
            // Its edge is ragged: no horse races along it as along a wall.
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
