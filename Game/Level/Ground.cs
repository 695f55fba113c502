/// <summary>Finds the ground.</summary>
static class Ground
{
    /// <summary>The layers of all that one can stand on.</summary>
    public static readonly uint Solid = Layers.Mask("Default", "Terrain");

    /// <summary>The place itself when there is nothing below.</summary>
    public static Vector3 Below(Vector3 place) => Physics.Find(new(place, -Vector3.UnitY, 2000, Solid), out var hit) ? hit.Point : place;
}
