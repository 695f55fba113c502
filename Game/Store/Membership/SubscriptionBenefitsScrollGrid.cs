/// <summary>Will list what members have.</summary>
sealed class SubscriptionBenefitsScrollGrid : Component
{
    public Box Build() => new("Benefits") { this };
    public void HighlightBenefit(SubscriptionBenefit benefit) { }
}
