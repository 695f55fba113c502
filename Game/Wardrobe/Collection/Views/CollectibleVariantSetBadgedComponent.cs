using Quorvik.UI;

/// <summary>Shows a badge if any of the variants is new.</summary>
sealed class CollectibleVariantSetBadgedComponent(BadgeUI badgeUI) : Component, IInformationView<CollectibleVariantSet>
{
    public void Show(CollectibleVariantSet entry) =>
        badgeUI.UpdateBadge(entry.ShouldBadge ? BadgeContent.NewBadge() : BadgeContent.ClearBadge());
}
