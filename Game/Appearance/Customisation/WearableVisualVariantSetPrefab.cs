/// <summary>A wearable that chooses its variant depending on what else is worn.</summary>
sealed class WearableVisualVariantSetPrefab : AWearableVisualPrefab
{
    public enum VisiblityRule { HideIfAnyFollowingTagExists, ShowIfAnyFollowingTagExists }

    public readonly record struct Variant(VisiblityRule Rule, string[] VisibilityRuleTags, AWearableVisualLeafPrefab? VisualPrefab);

    public Variant[] Variants { get; init; } = [];
}
