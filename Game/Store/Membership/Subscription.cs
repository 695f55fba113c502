using Quorvik.Analytics;
using Quorvik.Core.KVS;
using Quorvik.Core.Logging;

/// <summary>The membership with all its offers. Which of them is shown depends on the player.</summary>
sealed class Subscription
{
    const SubscriptionOfferType DefaultOfferType = SubscriptionOfferType.BaseMonthly;

    static readonly Dictionary<string, SubscriptionType> s_lifecycle = new()
    {
        ["purchased"] = SubscriptionType.FirstTime, ["renewed"] = SubscriptionType.Renewal, ["reactivated"] = SubscriptionType.Reactivation,
        ["restarted"] = SubscriptionType.Reactivation, ["canceled"] = SubscriptionType.None, ["expired"] = SubscriptionType.None,
    };

    /// <summary>The offers by the plan that they sell, in the order of the catalogue.</summary>
    readonly OrderedDictionary<SubscriptionOfferType, ASubscriptionOffer> m_offers = [];
    readonly string m_stateSaveKey;
    ASubscriptionOffer? m_activeOffer;

    public Subscription(string id)
    {
        ID = id;
        m_stateSaveKey = $"subs:s:{id}:ssj";
        State.LoadFromJson(DefaultSave.Instance.GetString(m_stateSaveKey) ?? "{}");
        State.ToJson(clearDirtyFlag: true);
    }

    /// <summary>Also the ID of its product group in the catalogue.</summary>
    public string ID { get; }
    public SubscriptionState State { get; } = new();

    /// <summary>Reads the offers from the catalogue. Must be called again when the catalogue changes.</summary>
    public void Initialise()
    {
        m_offers.Clear();
        var products = HxStoreManager.Instance.GetProductGroup(ID);
        if (products.Count == 0) Log.Error(LogID.SUBSCRIPTIONS, "No Subscription Offers returned from HxStoreManager");
        else Log.Info(LogID.SUBSCRIPTIONS, "{0} Subscription Offers returned from HxStoreManager", products.Count);
        foreach (var product in products)
            if (product.SubInfo is { } plan) LoadOffer(product, plan.SubscriptionOfferType);
            else Log.Error(LogID.SUBSCRIPTIONS, "Product {0} is a Subscription but has no SubInfo settings", product.Id);
        if (m_offers.Count == 0) Log.Error(LogID.SUBSCRIPTIONS, "Unable to load any Subscription Offers");
        ResetActiveSubscriptionOffer();
    }

    /// <summary>Adds an offer. Returns false if there is one of this type already, or if it has no product.</summary>
    public bool LoadOffer(HxStoreProduct product, SubscriptionOfferType offerType)
    {
        if (HxStoreProduct.Get(product.Id) is not { Product: not null } found)
        {
            SubscriptionLog($"Loaded offer failed: {offerType}. Couldn't find product.");
            return false;
        }
        if (m_offers.ContainsKey(offerType)) return false;
        ASubscriptionOffer offer = offerType switch
        {
            SubscriptionOfferType.OfferWinback => new WinbackSubscriptionOffer(this, found),
            SubscriptionOfferType.OfferFree => new FreeSubscriptionOffer(this, found),
            _ => new StandardSubscriptionOffer(this, found),
        };
        (offer as WinbackSubscriptionOffer)?.Activate(State.WinbackOfferActivationTimestamp);
        m_offers.Add(offerType, offer);
        SubscriptionLog($"Loaded offer: {offerType} {found.Id}");
        return true;
    }

    public ASubscriptionOffer? GetOffer(SubscriptionOfferType type) => m_offers.GetValueOrDefault(type);
    public ASubscriptionOffer? GetSubscriptionOffer(SubscriptionOfferType type) => GetOffer(type);
    public ASubscriptionOffer? GetActiveSubscriptionOffer() => m_activeOffer;
    public SubscriptionOfferType GetActiveSubscriptionOfferType() => m_activeOffer?.Type ?? DefaultOfferType;

    public ASubscriptionOffer? GetSubscriptionFromStoreSpecificId(string storeSpecificId) =>
        m_offers.Values.FirstOrDefault(offer => offer.Product?.StoreSpecificIdentifier == storeSpecificId);

    /// <summary>Returns true if the offer has changed.</summary>
    public bool SetActiveSubscriptionOffer(ASubscriptionOffer? offer)
    {
        if (offer == m_activeOffer) return false;
        if (offer != null) SubscriptionLog($"SetOffer: {offer.GetType().Name} | Product: {offer.Product?.Id}");
        m_activeOffer = offer;
        return true;
    }

    public bool ResetActiveSubscriptionOffer() => SetActiveSubscriptionOffer(GetOffer(DefaultOfferType));

    /// <summary>Chooses the offer to show. Returns true if it has changed.</summary>
    public bool UpdateOfferStatus()
    {
        if (GetOffer(SubscriptionOfferType.OfferFree) is { } free && free.IsOfferReady()) return SetActiveSubscriptionOffer(free);
        if (GetOffer(SubscriptionOfferType.OfferWinback) is not WinbackSubscriptionOffer winback || !winback.IsOfferReady())
            return ResetActiveSubscriptionOffer();
        if (winback.Timer.IsActive()) return SetActiveSubscriptionOffer(winback);
        long now = HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();
        // In the last second of the offer, its timer is neither active nor in the cooldown.
        if (winback == m_activeOffer && now < winback.Timer.CooldownExpirationTimestamp) return false;
        State.WinbackOfferActivationTimestamp = now;
        winback.Activate(State.WinbackOfferActivationTimestamp);
        Save();
        return SetActiveSubscriptionOffer(winback);
    }

    /// <summary>Returns the offers from which the player can choose.</summary>
    public IEnumerable<ASubscriptionOffer> GetAvailableOffers()
    {
        if (m_activeOffer is WinbackSubscriptionOffer)
        {
            yield return m_activeOffer;
            yield break;
        }
        if (GetOffer(SubscriptionOfferType.BaseWeekly) is { } weekly) yield return weekly;
        if (GetOffer(GetActiveSubscriptionOfferType()) is { } monthly) yield return monthly;
        if (GetOffer(SubscriptionOfferType.BaseYearly) is { } yearly) yield return yearly;
    }

    /// <summary>Returns the reward that comes only with the first purchase of a plan.</summary>
    public bool TryGetFirstTimePurchaseRewardForOffer(ASubscriptionOffer? offer, out string rewardId)
    {
        bool isDue = offer?.Product?.SubInfo is { SubscriptionOfferType: not SubscriptionOfferType.OfferFree }
            && !State.IsFirstPurchaseRewardClaimed(offer);
        rewardId = isDue ? offer!.Product!.SubInfo!.FirstPurchaseReward : "";
        return rewardId.Length > 0;
    }

    public string GetActiveSubscriptionLocalisationString() => State.ActiveSubType switch
    {
        SubscriptionOfferType.BaseWeekly => "subscriptions.main.plan.weekly",
        SubscriptionOfferType.BaseYearly => "subscriptions.main.plan.yearly",
        SubscriptionOfferType.None => "subscriptions.active",
        _ => "subscriptions.main.plan.monthly",
    };

    /// <summary>The game is saved at the end of the frame, together with everything else that changes in it.</summary>
    public void Save()
    {
        DefaultSave.Instance.SetString(m_stateSaveKey, State.ToJson(clearDirtyFlag: true));
        GameSaveManager.Instance.Save();
    }

    /// <summary>Reports the state of the membership to analytics; only if there was a purchase.</summary>
    public void SendAnalyticsEvent(SubscriptionPurchase? latestPurchase, string stateName)
    {
        if (latestPurchase == null || stateName.Contains("error"))
        {
            SubscriptionLog($"Qem {stateName}");
            return;
        }
        SubscriptionLog($"Qem - Send {stateName} event.");
        if (HxStoreProduct.GetFromStoreSpecificId(latestPurchase.StoreSpecificId) is not { } product)
        {
            SubscriptionLog("Qem - failed, product is null.");
            return;
        }
        var type = s_lifecycle.GetValueOrDefault(stateName);
        if (type == SubscriptionType.None) return;
        float? price = type == SubscriptionType.Renewal ? null : PriceOfOffer(product);
        HxStoreManager.Instance.SendPurchaseAnalyticsEvent(product, latestPurchase.TransactionId, type, price);
    }

    public void SubscriptionLog(string message) =>
        Log.Info(LogID.SUBSCRIPTIONS, "[Sub:{0}] {1}", string.IsNullOrWhiteSpace(ID) ? "0" : ID, message);

    /// <summary>Returns null for a normal plan.</summary>
    float? PriceOfOffer(HxStoreProduct product)
    {
        if (GetSubscriptionFromStoreSpecificId(product.StoreSpecificIdentifier) is not { Type: > SubscriptionOfferType.BaseYearly } offer)
            return null;
        float price = (float)product.GetPrice(includeDiscount: product.SubInfo is { IsEligibleForOffer: true });
        SubscriptionLog($"Qem using eligible offer: [{offer.Type}], set price to discounted value: [{price}]");
        return price;
    }
}

/// <summary>The last purchase of a membership, by its IDs in the store.</summary>
sealed record SubscriptionPurchase(string StoreSpecificId, string TransactionId);
