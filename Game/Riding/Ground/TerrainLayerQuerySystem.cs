/// <summary>Tells what the land is painted with.</summary>
static class TerrainLayerQuerySystem
{
    const int MostLayers = 8;

    /// <summary>That of the strongest layer.</summary>
    public static GroundType GetGroundTypeAtPosition(Vector3 worldPosition) =>
        GetTopTerrainLayerAtPosition(worldPosition) is var layer and >= 0 && GetTerrainDataAtPosition(worldPosition).Data is { } land
            ? GroundTypes.Named(land.Layers[layer].Name) : GroundType.Default;

    /// <summary>Of two that are equally strong the first; -1 where nothing is painted.</summary>
    public static int GetTopTerrainLayerAtPosition(Vector3 worldPosition)
    {
        if (Find(worldPosition) is not { } land) return -1;
        Span<float> weights = stackalloc float[MostLayers];
        land.Height(worldPosition, out _, out _, weights);
        int top = -1;
        float most = 0;
        for (int i = 0; i < weights.Length; i++)
            if (weights[i] > most) (top, most) = (i, weights[i]);
        return top;
    }

    /// <summary>The land at a place, and the place as seen from its corner; null beyond all land.</summary>
    public static (TerrainData? Data, Vector3 Local) GetTerrainDataAtPosition(Vector3 worldPosition) =>
        Find(worldPosition) is { } land ? (land.Data, worldPosition - land.Transform.Position) : default;

    static Terrain? Find(Vector3 place)
    {
        for (int i = 0; i < Terrain.All.Count; i++)
            if (Terrain.All[i].Height(place, out _, out _)) return Terrain.All[i];
        return null;
    }
}
