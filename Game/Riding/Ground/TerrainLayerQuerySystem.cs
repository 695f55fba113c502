/// <summary>Reads the painted layers of the terrain.</summary>
static class TerrainLayerQuerySystem
{
    const int MostLayers = 8;

    /// <summary>Uses the layer with the highest weight.</summary>
    public static GroundType GetGroundTypeAtPosition(Vector3 worldPosition) =>
        GetTopTerrainLayerAtPosition(worldPosition) is var layer and >= 0 && GetTerrainDataAtPosition(worldPosition).Data is { } land
            ? GroundTypes.Named(land.Layers[layer].Name) : GroundType.Default;

    /// <summary>When two layers have the same weight, returns the first; -1 when nothing is painted.</summary>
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

    /// <summary>The terrain at a position, and the position relative to its corner; null outside all terrains.</summary>
    public static (TerrainData? Data, Vector3 Local) GetTerrainDataAtPosition(Vector3 worldPosition) =>
        Find(worldPosition) is { } land ? (land.Data, worldPosition - land.Transform.Position) : default;

    static Terrain? Find(Vector3 place)
    {
        for (int i = 0; i < Terrain.All.Count; i++)
            if (Terrain.All[i].Height(place, out _, out _)) return Terrain.All[i];
        return null;
    }
}
