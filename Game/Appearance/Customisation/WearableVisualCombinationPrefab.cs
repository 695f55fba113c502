/// <summary>Several meshes that are worn together, each with its own material.</summary>
sealed class WearableVisualCombinationPrefab : AWearableVisualLeafPrefab
{
    public readonly record struct PrefabData(WearableVisualPrefab VisualPrefab, Material? OverrideMaterial = null);

    public PrefabData[] VisualPrefabList { get; init; } = [];
}
