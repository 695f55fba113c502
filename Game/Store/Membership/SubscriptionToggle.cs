/// <summary>Shows an object only to members, or only to everybody else.</summary>
sealed class SubscriptionToggle(SceneObject target, bool activeIfSubscribed = true) : Component
{
    public void ToggleState(bool subscribed) => target.Active = subscribed == activeIfSubscribed;

    protected override void OnEnable()
    {
        SubscriptionsManager.Instance.OnSubscriptionStateChanged += OnChanged;
        ToggleState(SubscriptionsManager.Instance.IsSubscribed);
    }

    protected override void OnDisable()
    {
        if (SubscriptionsManager.Exists) SubscriptionsManager.Instance.OnSubscriptionStateChanged -= OnChanged;
    }

    void OnChanged(Subscription? subscription) => ToggleState(subscription is { State.IsSubscribed: true });
}
