/// <summary>A wearable with a single mesh.</summary>
sealed class WearableVisualPrefab : AWearableVisualLeafPrefab
{
    /// <summary>The bones are below the root of the template.</summary>
    public SkinnedRenderer? ReferenceRenderer { get; init; }
    /// <summary>Marks a template without a mesh as intended, instead of an error.</summary>
    public bool IsIntentionallyEmpty { get; init; }
    /// <summary>The regions that it hides on everything below it.</summary>
    public CullingRegions CullingRegions { get; init; }
    public WearablePriorityType? PriorityType { get; init; }
}
