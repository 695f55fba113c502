using Hx.Inbox;
using Quorvik.Backend;
using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.Store.Purchasing;

/// <summary>
/// Manages the current offers: a personal starter offer in the beginning, and those that the backend announces. An offer that is of no use
/// to the player is replaced by another one of its type.
/// </summary>
sealed partial class OfferManager : SceneSingleton<OfferManager>, ISingletonInitialiser<PlayerXPManager>
{
    const int OfferMessage = 600;
    const long SecondsPerHour = 3600;

    /// <summary>Raised when the player has received an offer. Arguments: the offer and its contents.</summary>
    public event Action<OfferDef, RewardItemList?>? OnOfferContentsReceived;
    /// <summary>Raised when the popups after a purchase have been closed.</summary>
    public event Action? OnOfferRewardsFlowComplete;
    /// <summary>Raised when an offer was received. Arguments: its horse (null if there is none) and the offer's ID.</summary>
    public event Action<HorseModel?, string>? OnHorseCreation;
    /// <summary>Raised when the player has seen an offer. Argument: its ID.</summary>
    public event Action<string>? OnOfferSeen;

    public OfferUIDatabase OfferUIDatabase { get; init; } = new();

    static OffersModel Offers => GameState.Instance.OffersModel;
    static OfferSettings Settings => BalancingSettings.Instance.OfferSettings;
    static OfferDefTable Table => BalancingManager.Get<OfferDefTable>();
    /// <summary>
    /// False before the store is ready and while another catalogue is loaded; then it isn't known what the player can still buy.
    /// </summary>
    static bool KnowsProducts => HxStoreManager.Instance.IsReady && !StoreManager.Instance.IsBusy;
    static long Now => HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();

    public Task<bool> Initialise(PlayerXPManager playerXP)
    {
        MainHubPendingActionsManager.Instance.RegisterPendingAction(MainHubActionType.OfferUpsell, TryLaunchOfferUpsell,
            removeOnInvoke: false);
        AssignLTOBackings();
        Log.Info(LogID.BOOT, "Initialise OfferManager finished");
        return Task.FromResult(true);
    }

    public bool OffersUnlocked() => PlayerXPManager.Instance.GetPlayerLevel() >= Settings.OffersUnlockPlayerLevel;

    /// <summary>Offers that can't be bought don't count.</summary>
    public bool HasAnyUnseenOffers() => Offers.CurrentOffers.Exists(offer => !offer.HasSeen && IsAvailable(offer));

    public void MarkOfferSeen(string offerID)
    {
        Offers.SetOfferSeen(offerID);
        OnOfferSeen?.Invoke(offerID);
    }

    public List<OffersModel.CurrentOffer> GetCurrentlyAvailableOffers() => [.. Offers.CurrentOffers.Where(IsAvailable)];

    /// <summary>Updates the offers. Returns true if any was added or removed.</summary>
    public bool RefreshCurrentOffers()
    {
        var before = Offers.CurrentOffers.Select(offer => offer.OfferIDFromVelqor).ToHashSet();
        // The next refresh takes in the offers that the backend announces now.
        if (RemoveExpiredOffers()) HxInboxManager.Instance.RefreshAllMessages(force: true).Forget();
        if (OffersUnlocked()) ProcessVelqorOfferIDs(AnnouncedOffers());
        return !before.SetEquals(Offers.CurrentOffers.Select(offer => offer.OfferIDFromVelqor));
    }

    public bool RemoveExpiredOffers()
    {
        long now = Now;
        var expired = Offers.CurrentOffers.Where(offer => offer.EndTime > 0 && now >= offer.EndTime).ToList();
        foreach (var offer in expired) RemoveOffer(offer.OfferIDFromVelqor);
        return expired.Count > 0;
    }

    /// <param name="velqorOffers">The offers' IDs, each with the time at which it ends.</param>
    public void ProcessVelqorOfferIDs(IReadOnlyDictionary<string, long> velqorOffers)
    {
        foreach (var (id, endTime) in velqorOffers)
        {
            if (Offers.GetCurrentOffer(id) is { } known) known.EndTime = endTime;
            else if (KnowsProducts && Table.TryGet(id, out var row)) TakeIn(row, endTime, [.. velqorOffers.Keys]);
        }
    }

    /// <summary>Starts an offer. If it is already running, only its end changes.</summary>
    public void StartOffer(string offerID, long endTime, string replacementOfferID, bool assignBacking, IEnumerable<string>? backingIDs)
    {
        string? backing = assignBacking ? PickBacking(offer => offer.OfferIDFromVelqor == offerID, backingIDs) : null;
        Offers.StartOffer(offerID, replacementOfferID, endTime, backing);
    }

    public void SetOfferPurchased(string offerID) => Offers.SetOfferPurchased(offerID);
    public void RemoveOffer(string offerID) => Offers.RemoveOffer(offerID);

    /// <summary>Removes the starter offer for good.</summary>
    public void RemoveFTO(string offerID)
    {
        RemoveOffer(offerID);
        Offers.NextFTOUpsellTime = -1;
        Offers.HasFTOBeenPurchased = Offers.HasFTOBeenRun = true;
    }

    /// <summary>Starts the starter offer once the player has completed the tutorial and reached a certain level.</summary>
    public void StartFTOIfReadyAndNotRunBefore()
    {
        if (Offers.HasFTOBeenRun || !KnowsProducts) return;
        if (!HxTutorialManager.Instance.IsFTUEComplete() || PlayerXPManager.Instance.GetPlayerLevel() < Settings.FTOPlayerLevel) return;
        if (Table.GetAllOffers(OfferType.FTO) is not [var row, ..]) return;
        if (Offers.HasFTOBeenPurchased || GetFirstUnpurchasedStoreProduct(row) == null)
        {
            RemoveFTO(row.OfferID);
            return;
        }
        StartOffer(row.OfferID, Now + Settings.FTODurationHours * SecondsPerHour, "", assignBacking: false, null);
        Offers.HasFTOBeenRun = true;
        Offers.NextFTOUpsellTime = Now - 1;
    }

    /// <summary>
    /// Advertises the starter offer from time to time until it was bought or has ended. Returns true if its screen opens.
    /// </summary>
    public bool TryLaunchOfferUpsell()
    {
        if (HxConsentManager.Instance.IsAgeRestrictedUser) return false;
        StartFTOIfReadyAndNotRunBefore();
        if (Offers.HasFTOBeenPurchased || Offers.NextFTOUpsellTime < 0 || Now < Offers.NextFTOUpsellTime) return false;
        var offer = Offers.CurrentOffers.Find(one => Table.TryGet(one.OfferID, out var row) && row.OfferType == OfferType.FTO);
        int interval = Settings.FTOUpsellIntervalSeconds;
        Offers.NextFTOUpsellTime = offer == null || interval <= 0 ? -1 : Now + interval;
        if (offer == null) return false;
        OfferDetailsScreen.LaunchFromOutside(offer, isUpsell: true);
        return true;
    }

    protected override void OnDestroy()
    {
        if (MainHubPendingActionsManager.Exists)
            MainHubPendingActionsManager.Instance.RemovePendingAction(MainHubActionType.OfferUpsell);
        base.OnDestroy();
    }

    static Dictionary<string, long> AnnouncedOffers()
    {
        var announced = new Dictionary<string, long>();
        foreach (var message in HxVelqorManager.HxInstance.GetService<MessagingService>()?.AppMessages ?? [])
        {
            // The list still contains ended offers until the backend is asked again.
            if (message.Type != OfferMessage || (message.ExpiryTime > 0 && Now >= message.ExpiryTime)) continue;
            if (Helpers.TryGetTypedValue(message.Data, "offer_id", out string? id)) announced[id!] = message.ExpiryTime;
            else Log.Error(LogID.OFFERS, "Velqor OfferMessage missing 'offer_id' value");
        }
        return announced;
    }

    /// <summary>
    /// Adds an announced offer. If it is of no use to the player and there is no replacement, it is stored as purchased, so that it isn't
    /// processed again.
    /// </summary>
    void TakeIn(OfferDef row, long endTime, IReadOnlyList<string> announced)
    {
        bool isLimited = row.OfferType == OfferType.LTO, isShown = IsOfferValidToShow(row);
        string replacement = !isShown && isLimited ? GetLTOReplacement(announced, row.OfferSubType) : "";
        StartOffer(row.OfferID, endTime, replacement, isLimited, isLimited ? OfferUIDatabase.GetLTOBackingIDs(row.OfferSubType) : null);
        if (!isShown && replacement.Length == 0) SetOfferPurchased(row.OfferID);
    }

    bool IsAvailable(OffersModel.CurrentOffer offer) => !offer.Purchased && IsOfferValidToPurchase(offer);
}
