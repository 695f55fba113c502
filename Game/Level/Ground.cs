/// <summary>Finds the height of the ground.</summary>
static class Ground
{
    /// <summary>The layers that a horse or a person can stand on.</summary>
    public static readonly uint Solid = Layers.Mask("Default", "Terrain");

    /// <summary>Returns the position itself when there is no ground below it.</summary>
    public static Vector3 Below(Vector3 place) => Physics.Find(new(place, -Vector3.UnitY, 2000, Solid), out var hit) ? hit.Point : place;
}
