using Quorvik.UI;

/// <summary>
/// Belongs to a button that offers a video, and changes its look for members, who get the reward without watching:
/// `IVIButtonController.Offer(Ui.IconButton("refresh", OfferVideo))`.
/// </summary>
sealed class IVIButtonController : Component
{
    SuperButton m_iviButton = null!;

    /// <summary>Text keys for the button; when empty, the button keeps its own text.</summary>
    public string NotSubscribedText { get; init; } = "";
    public string SubscribedText { get; init; } = "";
    public string SubscribedAdsAvailableBadgeText { get; init; } = "video.ready";
    /// <summary>Looks of the button (see ButtonLook).</summary>
    public int NotSubscribedType { get; init; } = ButtonLook.Plain;
    public int SubscribedType { get; init; } = ButtonLook.Member;

    /// <summary>The button only opens the popup; no video plays before the player agrees there.</summary>
    public static Box Offer(Box button, string notSubscribedText = "", string subscribedText = "")
    {
        button.Add(new IVIButtonController { NotSubscribedText = notSubscribedText, SubscribedText = subscribedText });
        return button;
    }

    public void RefreshUI()
    {
        bool isSubscribed = SubscriptionsManager.Instance.IsSubscribed;
        m_iviButton.Type = isSubscribed ? SubscribedType : NotSubscribedType;
        string text = isSubscribed ? SubscribedText : NotSubscribedText;
        if (text.Length > 0) m_iviButton.SetContent(new SuperButtonLocalisedText(Words.Of(text)));
        m_iviButton.SetContent(isSubscribed && EnergyManager.Instance.GetEnergyCount(EnergyType.IVIWatch) > 0
            ? BadgeContent.TextBadge(SubscribedAdsAvailableBadgeText, null, BadgePriorities.High) : BadgeContent.ClearBadge());
    }

    protected override void OnEnable()
    {
        m_iviButton = Owner.Get<SuperButton>()!;
        RefreshUI();
        EnergyManager.Instance.OnEnergyAmountChanged += OnEnergyAmountChanged;
    }

    protected override void OnDisable()
    {
        if (EnergyManager.Exists) EnergyManager.Instance.OnEnergyAmountChanged -= OnEnergyAmountChanged;
    }

    void OnEnergyAmountChanged(EnergyType energyType, int change, int count, PlayerHorseModel? horseSource)
    {
        if (energyType == EnergyType.IVIWatch) RefreshUI();
    }
}
