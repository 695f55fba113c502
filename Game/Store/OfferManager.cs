using Quorvik.Core;

/// <summary>Will keep the offers of the day.</summary>
sealed class OfferManager : SceneSingleton<OfferManager>, ISingletonInitialiser<PlayerXPManager>
{
    /// <summary>A horse came with an offer; null when there was no stall for it.</summary>
    public event Action<HorseModel?, string>? OnHorseCreation { add { } remove { } }

    public Task<bool> Initialise(PlayerXPManager playerXP) => Task.FromResult(true);

    /// <summary>Given the offer.</summary>
    public event Action<string>? OnOfferSeen { add { } remove { } }

    public OfferUIDatabase OfferUIDatabase { get; init; } = new();

    public bool HasAnyUnseenOffers() => false;
    /// <summary>False when there is no such offer; then nothing has been given.</summary>
    public bool GiveOfferContents(string storeProductID, string offerID, bool restoringIAP) => false;
    public bool OffersUnlocked() => false;
    public void StartFTOIfReadyAndNotRunBefore() { }
    public List<OffersModel.CurrentOffer> GetCurrentlyAvailableOffers() => [];
    /// <summary>True when there are other offers now.</summary>
    public bool RefreshCurrentOffers() => false;
}
