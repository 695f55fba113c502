using Quorvik.TreeFlowManager;

/// <summary>Will show what members have more of.</summary>
static class NotASubscriberPopup
{
    public sealed record ContextData(SubscriptionBenefit BenefitToFocus, bool ShowButtonPanel);

    public static bool Launch(SubscriptionBenefit benefit, bool showButtonPanel) =>
        FlowManager.Instance.TriggerWithContext("NotASubscriberPopup", new ContextData(benefit, showButtonPanel));
}
