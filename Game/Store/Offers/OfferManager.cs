using Quorvik.Backend;
using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.Store.Purchasing;

/// <summary>
/// Keeps the offers that the player has now: one of her own at the beginning, and then those that the backend announces. One that means
/// nothing to her any more gives its place to another of its kind.
/// </summary>
sealed partial class OfferManager : SceneSingleton<OfferManager>, ISingletonInitialiser<PlayerXPManager>
{
    const int OfferMessage = 600;
    const long SecondsPerHour = 3600;

    /// <summary>Given the offer and what has arrived of it.</summary>
    public event Action<OfferDef, RewardItemList?>? OnOfferContentsReceived;
    /// <summary>The popups after a purchase have closed.</summary>
    public event Action? OnOfferRewardsFlowComplete;
    /// <summary>Given the horse that came with an offer, null for none, and the offer.</summary>
    public event Action<HorseModel?, string>? OnHorseCreation;
    /// <summary>Given the offer.</summary>
    public event Action<string>? OnOfferSeen;
    /// <summary>The backend has announced others.</summary>
    public event Action? OnOffersAnnounced;

    public OfferUIDatabase OfferUIDatabase { get; init; } = new();

    static OffersModel Offers => GameState.Instance.OffersModel;
    static OfferSettings Settings => BalancingSettings.Instance.OfferSettings;
    static OfferDefTable Table => BalancingManager.Get<OfferDefTable>();
    /// <summary>Before that, and while another catalogue is fetched, nobody can tell what the player could still buy.</summary>
    static bool KnowsProducts => HxStoreManager.Instance.IsReady && !StoreManager.Instance.IsBusy;
    static long Now => HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();

    public Task<bool> Initialise(PlayerXPManager playerXP)
    {
        MainHubPendingActionsManager.Instance.RegisterPendingAction(MainHubActionType.OfferUpsell, TryLaunchOfferUpsell,
            removeOnInvoke: false);
        AssignLTOBackings();
        FetchAnnouncements(force: false).Forget();
        Log.Info(LogID.BOOT, "Initialise OfferManager finished");
        return Task.FromResult(true);
    }

    public bool OffersUnlocked() => PlayerXPManager.Instance.GetPlayerLevel() >= Settings.OffersUnlockPlayerLevel;

    /// <summary>What can't be bought can't be seen either.</summary>
    public bool HasAnyUnseenOffers() => Offers.CurrentOffers.Exists(offer => !offer.HasSeen && IsAvailable(offer));

    public void MarkOfferSeen(string offerID)
    {
        Offers.SetOfferSeen(offerID);
        OnOfferSeen?.Invoke(offerID);
    }

    public List<OffersModel.CurrentOffer> GetCurrentlyAvailableOffers() => [.. Offers.CurrentOffers.Where(IsAvailable)];

    /// <summary>True when there are other offers now.</summary>
    public bool RefreshCurrentOffers()
    {
        var before = Offers.CurrentOffers.Select(offer => offer.OfferIDFromVelqor).ToHashSet();
        if (RemoveExpiredOffers()) FetchAnnouncements(force: true).Forget();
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

    /// <param name="velqorOffers">The time at which each ends.</param>
    public void ProcessVelqorOfferIDs(IReadOnlyDictionary<string, long> velqorOffers)
    {
        foreach (var (id, endTime) in velqorOffers)
        {
            if (Offers.GetCurrentOffer(id) is { } known) known.EndTime = endTime;
            else if (KnowsProducts && Table.TryGet(id, out var row)) TakeIn(row, endTime, [.. velqorOffers.Keys]);
        }
    }

    /// <summary>An offer that runs already only ends at another time.</summary>
    public void StartOffer(string offerID, long endTime, string replacementOfferID, bool assignBacking, IEnumerable<string>? backingIDs)
    {
        string? backing = assignBacking ? PickBacking(offer => offer.OfferIDFromVelqor == offerID, backingIDs) : null;
        Offers.StartOffer(offerID, replacementOfferID, endTime, backing);
    }

    public void SetOfferPurchased(string offerID) => Offers.SetOfferPurchased(offerID);
    public void RemoveOffer(string offerID) => Offers.RemoveOffer(offerID);

    /// <summary>There is no second one.</summary>
    public void RemoveFTO(string offerID)
    {
        RemoveOffer(offerID);
        Offers.NextFTOUpsellTime = -1;
        Offers.HasFTOBeenPurchased = Offers.HasFTOBeenRun = true;
    }

    /// <summary>The player's own offer, as soon as she knows her way about.</summary>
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

    /// <summary>Shows the player's own offer from time to time, until she has it or it is gone. True when it is shown now.</summary>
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

    /// <summary>Nobody waits for it: whoever shows offers hears of new ones.</summary>
    async Task FetchAnnouncements(bool force)
    {
        await HxVelqorManager.HxInstance.RefreshVelqorMessages(force);
        if (GameSaveManager.CurrentGameState != null) OnOffersAnnounced?.Invoke();
    }

    static Dictionary<string, long> AnnouncedOffers()
    {
        var announced = new Dictionary<string, long>();
        foreach (var message in HxVelqorManager.HxInstance.GetService<MessagingService>()?.AppMessages ?? [])
        {
            // What has ended stays in the list until the backend is asked again.
            if (message.Type != OfferMessage || (message.ExpiryTime > 0 && Now >= message.ExpiryTime)) continue;
            if (Helpers.TryGetTypedValue(message.Data, "offer_id", out string? id)) announced[id!] = message.ExpiryTime;
            else Log.Error(LogID.OFFERS, "Velqor OfferMessage missing 'offer_id' value");
        }
        return announced;
    }

    /// <summary>One that the player can't use stays, unseen, so that it isn't announced to her again.</summary>
    void TakeIn(OfferDef row, long endTime, IReadOnlyList<string> announced)
    {
        bool isLimited = row.OfferType == OfferType.LTO, isShown = IsOfferValidToShow(row);
        string replacement = !isShown && isLimited ? GetLTOReplacement(announced, row.OfferSubType) : "";
        StartOffer(row.OfferID, endTime, replacement, isLimited, isLimited ? OfferUIDatabase.GetLTOBackingIDs(row.OfferSubType) : null);
        if (!isShown && replacement.Length == 0) SetOfferPurchased(row.OfferID);
    }

    bool IsAvailable(OffersModel.CurrentOffer offer) => !offer.Purchased && IsOfferValidToPurchase(offer);
}
