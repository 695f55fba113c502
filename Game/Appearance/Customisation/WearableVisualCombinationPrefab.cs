/// <summary>Pieces that are worn together, each in a material of its choice.</summary>
sealed class WearableVisualCombinationPrefab : AWearableVisualLeafPrefab
{
    public readonly record struct PrefabData(WearableVisualPrefab VisualPrefab, Material? OverrideMaterial = null);

    public PrefabData[] VisualPrefabList { get; init; } = [];
}
