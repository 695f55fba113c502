using Quorvik.UI;
using static CollectionRewardTrackEntry;

/// <summary>Shows the reward of a step.</summary>
sealed class CollectibleRewardTrackRewardComponent(Action<RewardItemList> show) : Component, IInformationView<EntryState>
{
    public void Show(EntryState step)
    {
        if (BalancingManager.Get<RewardTable>().Get(step.RewardTrackDef.RewardID) is { } reward)
            show(new(reward, 1, RewardItem.RewardCategory.Normal, excludeAlreadyOwnedItems: false));
    }
}
