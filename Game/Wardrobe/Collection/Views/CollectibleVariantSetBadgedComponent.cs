using Quorvik.UI;

/// <summary>Marks an entry with something new.</summary>
sealed class CollectibleVariantSetBadgedComponent(BadgeUI badgeUI) : Component, IInformationView<CollectibleVariantSet>
{
    public void Show(CollectibleVariantSet entry) =>
        badgeUI.UpdateBadge(entry.ShouldBadge ? BadgeContent.NewBadge() : BadgeContent.ClearBadge());
}
