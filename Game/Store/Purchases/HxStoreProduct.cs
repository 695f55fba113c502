using Quorvik.Store.Purchasing;

/// <summary>The game's view of something that is sold for real money. There is one for each product, whoever asks.</summary>
sealed class HxStoreProduct
{
    public const string TITLE_KEY = "title_key", REWARD_KEY = "reward_id", BONUS_REWARD_KEY = "bonus_reward_id",
        FIRST_PURCHASE_REWARD_KEY = "first_purchase_reward_id", OFFER_KEY = "offer_id", INVALID_PRICE = "---";

    static readonly Dictionary<string, HxStoreProduct> s_productCache = [];

    StoreProduct? m_product;

    HxStoreProduct(string id) => Id = id;

    public string Id { get; }
    /// <summary>Null for what isn't a subscription.</summary>
    public SubscriptionInfo? SubInfo { get; private set; }

    /// <summary>Null until the store has it.</summary>
    public StoreProduct? Product
    {
        get
        {
            Initialise();
            return m_product;
        }
    }

    public bool IsReady => m_product is { IsReady: true };
    public string StoreSpecificIdentifier => Product?.StoreSpecificId ?? "";
    public string LocalisedTitle => Product?.LocalisedTitle ?? "";
    public bool IsSubscription => Product is { IsSubscription: true };
    public bool IsNonConsumable => Product is { IsNonConsumable: true };
    public string TitleKey => Property(TITLE_KEY);
    public string RewardId => Property(REWARD_KEY);
    public string BonusRewardID => Property(BONUS_REWARD_KEY);
    public string FirstPurchaseRewardID => Property(FIRST_PURCHASE_REWARD_KEY);
    public string OfferID => Property(OFFER_KEY);
    public bool IsOwned => Product is { } product && StoreManager.Instance.IsOwned(product);
    public bool IsPendingPayment => Product is { } product && StoreManager.Instance.IsPendingPayment(product);
    public bool IsPendingCollect => Product is { } product && StoreManager.Instance.IsPendingCollect(product);
    /// <summary>Nothing is paid for by watching.</summary>
    public bool IsAdWatchRequired => false;

    /// <summary>Also for what the catalogue doesn't have; that is never ready.</summary>
    public static HxStoreProduct Get(string productId)
    {
        if (s_productCache.TryGetValue(productId, out var known)) return known;
        var product = new HxStoreProduct(productId);
        product.Initialise();
        return s_productCache[productId] = product;
    }

    /// <summary>Among those that somebody has asked for.</summary>
    public static HxStoreProduct? GetFromStoreSpecificId(string storeSpecificId) =>
        s_productCache.Values.FirstOrDefault(product => product.m_product?.StoreSpecificId == storeSpecificId);

    public static void ResetProductCache() => s_productCache.Clear();

    /// <summary>A view that has found its product keeps it.</summary>
    public void Initialise()
    {
        if (m_product != null || StoreManager.Instance.GetProduct(Id) is not { } found) return;
        m_product = found;
        if (found.IsSubscription) SubInfo = new(found);
    }

    /// <param name="includeDiscount">What the player would pay now; otherwise the full price.</param>
    public decimal GetPrice(bool includeDiscount) => Product?.Pricing.GetPrice(includeDiscount) ?? 0;

    public string GetLocalisedPrice(bool includeDiscount, bool includeCurrencyCode)
    {
        string price = Product?.Pricing.GetLocalisedPrice(includeDiscount) ?? INVALID_PRICE;
        return includeCurrencyCode && m_product != null ? $"{price} {GetCurrencyCode()}" : price;
    }

    public string GetCurrencyCode() => Product?.Pricing.CurrencyCode ?? "";

    string Property(string key) => Product?.Properties.GetString(key, "") ?? "";

    /// <summary>Which plan or offer of the membership a product is, and whether the player can have it.</summary>
    public sealed class SubscriptionInfo(StoreProduct product)
    {
        public const string OFFER_TYPE_KEY = "offer_type", OFFER_AVAILABLE_DAYS_KEY = "offer_available_days",
            OFFER_COOLDOWN_DAYS_KEY = "offer_cooldown_days", FIRST_PURCHASE_REWARD_KEY = "first_purchase_reward";

        public SubscriptionOfferType SubscriptionOfferType =>
            SubscriptionOfferTypeExt.LoadFromString(product.Properties.GetString(OFFER_TYPE_KEY, ""));
        public string FirstPurchaseReward => product.Properties.GetString(FIRST_PURCHASE_REWARD_KEY, "");
        public int SubscriptionOfferAvailableDays => product.Properties.GetInt(OFFER_AVAILABLE_DAYS_KEY, 0);
        public int SubscriptionOfferCooldownDays => product.Properties.GetInt(OFFER_COOLDOWN_DAYS_KEY, 0);

        /// <summary>For how many periods the price of the offer holds; 0 for a plain plan.</summary>
        public int SubscriptionOfferPeriodQuantity =>
            IsOffer ? product.Pricing.SubInfo?.GetAvailableOfferPeriod()?.Quantity ?? 0 : 0;

        /// <summary>The store must really have an offer for this player.</summary>
        public bool IsEligibleForOffer
        {
            get
            {
                if (!IsOffer || product.Pricing.SubInfo is not { } granted) return false;
                bool isFree = granted.AvailableOfferType == Quorvik.Store.Purchasing.SubscriptionOfferType.Free;
                if (SubscriptionOfferType == SubscriptionOfferType.OfferFree && isFree) return SubscriptionOfferPeriodQuantity > 0;
                return granted.AvailableOfferType != Quorvik.Store.Purchasing.SubscriptionOfferType.None
                    && product.Pricing.GetPrice(true) != product.Pricing.GetPrice(false);
            }
        }

        bool IsOffer => SubscriptionOfferType >= SubscriptionOfferType.OfferIntro;
    }
}
