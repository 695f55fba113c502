using Quorvik.Store.Purchasing;

/// <summary>A product that is sold for real money, as the game sees it. There is only one instance for each product.</summary>
sealed class HxStoreProduct
{
    public const string TITLE_KEY = "title_key", REWARD_KEY = "reward_id", BONUS_REWARD_KEY = "bonus_reward_id",
        FIRST_PURCHASE_REWARD_KEY = "first_purchase_reward_id", OFFER_KEY = "offer_id", INVALID_PRICE = "---";

    static readonly Dictionary<string, HxStoreProduct> s_productCache = [];

    StoreProduct? m_product;

    HxStoreProduct(string id) => Id = id;

    public string Id { get; }
    /// <summary>Null if the product isn't a subscription.</summary>
    public SubscriptionInfo? SubInfo { get; private set; }

    /// <summary>Null until the store has loaded it.</summary>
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
    /// <summary>Always false: no product is paid for by watching an ad.</summary>
    public bool IsAdWatchRequired => false;

    /// <summary>Returns the product for an ID. If the ID isn't in the catalogue, the product never becomes ready.</summary>
    public static HxStoreProduct Get(string productId)
    {
        if (s_productCache.TryGetValue(productId, out var known)) return known;
        var product = new HxStoreProduct(productId);
        product.Initialise();
        return s_productCache[productId] = product;
    }

    /// <summary>Searches only products that were already used.</summary>
    public static HxStoreProduct? GetFromStoreSpecificId(string storeSpecificId) =>
        s_productCache.Values.FirstOrDefault(product => product.m_product?.StoreSpecificId == storeSpecificId);

    public static void ResetProductCache() => s_productCache.Clear();

    /// <summary>Looks the product up in the store. Once found, it is kept.</summary>
    public void Initialise()
    {
        if (m_product != null || StoreManager.Instance.GetProduct(Id) is not { } found) return;
        m_product = found;
        if (found.IsSubscription) SubInfo = new(found);
    }

    /// <param name="includeDiscount">True for the price that the player would pay now; false for the full price.</param>
    public decimal GetPrice(bool includeDiscount) => Product?.Pricing.GetPrice(includeDiscount) ?? 0;

    public string GetLocalisedPrice(bool includeDiscount, bool includeCurrencyCode)
    {
        string price = Product?.Pricing.GetLocalisedPrice(includeDiscount) ?? INVALID_PRICE;
        return includeCurrencyCode && m_product != null ? $"{price} {GetCurrencyCode()}" : price;
    }

    public string GetCurrencyCode() => Product?.Pricing.CurrencyCode ?? "";

    string Property(string key) => Product?.Properties.GetString(key, "") ?? "";

    /// <summary>The plan or offer that a membership product belongs to, and whether the player can use it.</summary>
    public sealed class SubscriptionInfo(StoreProduct product)
    {
        public const string OFFER_TYPE_KEY = "offer_type", OFFER_AVAILABLE_DAYS_KEY = "offer_available_days",
            OFFER_COOLDOWN_DAYS_KEY = "offer_cooldown_days", FIRST_PURCHASE_REWARD_KEY = "first_purchase_reward";

        public SubscriptionOfferType SubscriptionOfferType =>
            SubscriptionOfferTypeExt.LoadFromString(product.Properties.GetString(OFFER_TYPE_KEY, ""));
        public string FirstPurchaseReward => product.Properties.GetString(FIRST_PURCHASE_REWARD_KEY, "");
        public int SubscriptionOfferAvailableDays => product.Properties.GetInt(OFFER_AVAILABLE_DAYS_KEY, 0);
        public int SubscriptionOfferCooldownDays => product.Properties.GetInt(OFFER_COOLDOWN_DAYS_KEY, 0);

        /// <summary>The number of periods for which the offer's price is valid; 0 for a normal plan.</summary>
        public int SubscriptionOfferPeriodQuantity =>
            IsOffer ? product.Pricing.SubInfo?.GetAvailableOfferPeriod()?.Quantity ?? 0 : 0;

        /// <summary>True if the store really grants this offer to the player.</summary>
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
