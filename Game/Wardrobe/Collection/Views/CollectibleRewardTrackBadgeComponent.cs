using Quorvik.UI;
using static CollectionRewardTrackEntry;

/// <summary>Shows a badge if the step has a reward to claim.</summary>
sealed class CollectibleRewardTrackBadgeComponent(BadgeUI badge) : Component, IInformationView<EntryState>
{
    public void Show(EntryState step) => badge.UpdateBadge(
        step.EntryReached && !step.HasCollected ? BadgeContent.DotBadge(BadgePriorities.High) : BadgeContent.ClearBadge());
}
