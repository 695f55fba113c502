using Hx.Inbox;
using Quorvik.Core.Logging;

namespace Hx.Store.Preorder;

/// <summary>The inbox message with the gift for a preorder. It stays unread until the gift is claimed, and is removed then.</summary>
sealed class PreorderLocalInboxMessage(string rewardId, RewardDef reward, PreorderClaimRecord record, string title, string body)
    : IInboxMessage
{
    public string Id => $"preorder:{rewardId}";
    public string Title => title;
    public string Body => body;
    public int MessageType => (int)AppMessageType.RewardMessage;
    public ConversationCharacter Sender => ConversationCharacter.Zephine;
    public long StartTimestamp => record.DetectedAtUnixSeconds;
    public bool IsSeen => record.Claimed;
    public IInboxMessage.MessageActionType MessageAction => IInboxMessage.MessageActionType.Reward;
    public bool HasClaimedReward => record.Claimed;
    public bool CanClaimReward => true;
    public RewardDef Reward => reward;

    public void MarkMessageSeen() { }
    public Task<bool> MarkAsRead() => Task.FromResult(false);

    public Task ClaimReward()
    {
        if (record.Claimed) return Task.CompletedTask;
        if (!PreorderRewardManager.Instance.MarkClaimed(rewardId))
            Log.Info(LogID.PREORDER, "PreorderLocalInboxMessage.ClaimReward skipped: already claimed | rewardId: {0}", rewardId);
        else if (Gift.TryGive(() => RewardManager.Instance.GiveReward(reward, suppressFrameUpdates: true, showRewardsPopup: true)))
            HxInboxManager.Instance.UnregisterLocalMessage(Id);
        else PreorderRewardManager.Instance.TakeBackClaim(rewardId);
        GameSaveManager.Instance.Save();
        return Task.CompletedTask;
    }
}
