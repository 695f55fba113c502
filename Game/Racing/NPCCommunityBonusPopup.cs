using Quorvik.TreeFlowManager;

/// <summary>Will give what the event of the week has brought.</summary>
static class NPCCommunityBonusPopup
{
    public readonly record struct Context(GameMode Mode, TagListDef? TagList, RewardItemList Rewards);

    public static void Launch(GameMode mode, TagListDef? tagList, RewardItemList rewards) =>
        FlowManager.Instance.ReliableTriggerWithContext("NPCCommunityBonusPopup", new Context(mode, tagList, rewards));
}
