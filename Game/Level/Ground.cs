/// <summary>Finds the height of the ground.</summary>
static class Ground
{
    /// <summary>The layers that a horse or a person can stand on.</summary>
    public static readonly uint Solid = Layers.Mask("Default", "Terrain");

    /// <summary>Returns the position itself when there is no ground below it.</summary>
    public static Vector3 Below(Vector3 place) => Physics.Find(new(place, -Vector3.UnitY, 2000, Solid), out var hit) ? hit.Point : place;

    /// <summary>Moves a position up or down onto the terrain. Positions outside it stay as they are.</summary>
    public static Vector3 OnTerrain(Vector3 place)
    {
        for (int land = 0; land < Terrain.All.Count; land++)
            if (Terrain.All[land].Height(place, out float height, out _)) return place with { Y = height };
        return place;
    }

    /// <summary>Returns a position this many metres above the ground, or above a roof if there is one.</summary>
    public static Vector3 At(Vector2 place, float up = 0) => Below(new(place.X, 1000, place.Y)) + new Vector3(0, up, 0);

    /// <summary>The same for a position that is relative to an object with this heading: metres to the right and forward.</summary>
    public static Vector3 At(Vector2 origin, float heading, Vector2 offset, float up = 0)
    {
        var way = Vector3.Transform(new(offset.X, 0, offset.Y), Angles.Yaw(heading));
        return At(origin + new Vector2(way.X, way.Z), up);
    }
}
