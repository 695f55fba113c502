/// <summary>Something to wear; stands on the root of its template, and only its identity and its values count.</summary>
abstract class AWearableVisualPrefab : Component
{
    /// <summary>What others go by when they look different beside it.</summary>
    public string Tag { get; init; } = "";

    public override string ToString() => Owner.Name;
}

/// <summary>The kinds that a variant can show.</summary>
abstract class AWearableVisualLeafPrefab : AWearableVisualPrefab;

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

/// <summary>Pieces that are worn together, each in a material of its choice.</summary>
sealed class WearableVisualCombinationPrefab : AWearableVisualLeafPrefab
{
    public readonly record struct PrefabData(WearableVisualPrefab VisualPrefab, Material? OverrideMaterial = null);

    public PrefabData[] VisualPrefabList { get; init; } = [];
}

/// <summary>Looks different depending on what else is worn.</summary>
sealed class WearableVisualVariantSetPrefab : AWearableVisualPrefab
{
    public enum VisiblityRule { HideIfAnyFollowingTagExists, ShowIfAnyFollowingTagExists }

    public readonly record struct Variant(VisiblityRule Rule, string[] VisibilityRuleTags, AWearableVisualLeafPrefab? VisualPrefab);

    public Variant[] Variants { get; init; } = [];
}
