/// <summary>Shows something to adults only, or to children only.</summary>
sealed class AgeToggleComponent : Component
{
    public required SceneObject ObjectToToggle { get; init; }
    public bool ShowForUnderage { get; init; }
    public bool ShowForAdult { get; init; } = true;
    public bool AlwaysShowIfSubscribed { get; init; }

    protected override void OnEnable() => ToggleComponent();

    void ToggleComponent() => ObjectToToggle.Active = AlwaysShowIfSubscribed && SubscriptionsManager.Instance.IsSubscribed
        || (HxConsentManager.Instance.IsAgeRestrictedUser ? ShowForUnderage : ShowForAdult);
}
