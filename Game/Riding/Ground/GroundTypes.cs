/// <summary>Determines the type of ground at a position.</summary>
static class GroundTypes
{
    static readonly Dictionary<string, GroundType> s_byName = Enum.GetValues<GroundType>().ToDictionary(type => type.ToString());
    static readonly int s_water = Layers.Number("Water");

    /// <summary>For terrain, uses the painted layer.</summary>
    public static GroundType Of(Collider collider, Vector3 place)
    {
        if (collider.Owner.Layer == s_water) return GroundType.Water;
        return collider is TerrainCollider ? TerrainLayerQuerySystem.GetGroundTypeAtPosition(place)
            : Named(collider.Surface);
    }

    public static GroundType Named(string surface) => s_byName.GetValueOrDefault(surface, GroundType.Default);
}
