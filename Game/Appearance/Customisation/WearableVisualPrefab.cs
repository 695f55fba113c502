/// <summary>One piece.</summary>
sealed class WearableVisualPrefab : AWearableVisualLeafPrefab
{
    /// <summary>Its bones lie below the template's root.</summary>
    public SkinnedRenderer? ReferenceRenderer { get; init; }
    /// <summary>Stands for wearing nothing there.</summary>
    public bool IsIntentionallyEmpty { get; init; }
    /// <summary>What it hides of everything below it.</summary>
    public CullingRegions CullingRegions { get; init; }
    public WearablePriorityType? PriorityType { get; init; }
}
