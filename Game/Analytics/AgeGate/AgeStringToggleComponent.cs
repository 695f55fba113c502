/// <summary>Shows one text to children and another to adults.</summary>
sealed class AgeStringToggleComponent : Component
{
    public required LocaliseSmartText TextToToggle { get; init; }
    public string StringForUnderage { get; init; } = "";
    public string StringForAdult { get; init; } = "";
    /// <summary>An adult has already agreed to the membership, so members can see the text for adults.</summary>
    public bool TreatSubscribedAsAdult { get; init; }

    protected override void OnEnable() => ToggleComponent();

    void ToggleComponent()
    {
        bool isChild = HxConsentManager.Instance.IsAgeRestrictedUser
            && !(TreatSubscribedAsAdult && SubscriptionsManager.Instance.IsSubscribed);
        TextToToggle.Key = isChild ? StringForUnderage : StringForAdult;
    }
}
