/// <summary>Finds the ground.</summary>
static class Ground
{
    static readonly uint s_solid = Layers.Mask("Default", "Terrain");

    /// <summary>The place itself when there is nothing below.</summary>
    public static Vector3 Below(Vector3 place) => Physics.Find(new(place, -Vector3.UnitY, 2000, s_solid), out var hit) ? hit.Point : place;
}
