using Quorvik.UI;

/// <summary>Says to a child something else than to an adult.</summary>
sealed class AgeStringToggleComponent : Component
{
    public required LocaliseSmartText TextToToggle { get; init; }
    public string StringForUnderage { get; init; } = "";
    public string StringForAdult { get; init; } = "";
    /// <summary>Somebody has already allowed her the membership.</summary>
    public bool TreatSubscribedAsAdult { get; init; }

    protected override void OnEnable() => ToggleComponent();

    void ToggleComponent()
    {
        bool isChild = HxConsentManager.Instance.IsAgeRestrictedUser
            && !(TreatSubscribedAsAdult && SubscriptionsManager.Instance.IsSubscribed);
        TextToToggle.Key = isChild ? StringForUnderage : StringForAdult;
    }
}
