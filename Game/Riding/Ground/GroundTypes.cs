/// <summary>Tells what kind of ground a place has.</summary>
static class GroundTypes
{
    static readonly Dictionary<string, GroundType> s_byName = Enum.GetValues<GroundType>().ToDictionary(type => type.ToString());
    static readonly int s_water = Layers.Number("Water");

    /// <summary>Of what was met at a place; land is asked for the layer that is painted there.</summary>
    public static GroundType Of(Collider collider, Vector3 place)
    {
        if (collider.Owner.Layer == s_water) return GroundType.Water;
        return collider is TerrainCollider { Terrain: var land } ? Painted(land, place)
            : s_byName.GetValueOrDefault(collider.Surface, GroundType.Default);
    }

    /// <summary>The strongest layer counts.</summary>
    static GroundType Painted(Terrain land, Vector3 place)
    {
        Span<float> weights = stackalloc float[8];
        if (!land.Height(place, out _, out _, weights)) return GroundType.Default;
        int top = -1;
        float most = 0;
        for (int i = 0; i < weights.Length; i++)
            if (weights[i] > most) (top, most) = (i, weights[i]);
        return top < 0 ? GroundType.Default : s_byName.GetValueOrDefault(land.Data.Layers[top].Name, GroundType.Default);
    }
}
