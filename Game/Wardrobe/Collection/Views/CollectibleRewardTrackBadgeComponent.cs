using Quorvik.UI;
using static CollectionRewardTrackEntry;

/// <summary>A step has a reward that nobody has claimed.</summary>
sealed class CollectibleRewardTrackBadgeComponent(BadgeUI badge) : Component, IInformationView<EntryState>
{
    public void Show(EntryState step) => badge.UpdateBadge(
        step.EntryReached && !step.HasCollected ? BadgeContent.DotBadge(BadgePriorities.High) : BadgeContent.ClearBadge());
}
