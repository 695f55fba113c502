using Quorvik.Core;

/// <summary>The part of the membership's state that is stored in the saved game; the store knows the rest.</summary>
sealed class SubscriptionState
{
    const string Subscribed = "IsSubscribed", Previously = "PreviouslySubscribed", Winback = "WinbackOfferActivationTimestamp",
        Active = "ActiveSubType", Consumed = "OffersConsumed", Claimed = "FirstPurchaseClaimed";

    /// <summary>In the order in which they were added; this is also the order in the saved text.</summary>
    readonly List<SubscriptionOfferType> m_consumed = [], m_claimed = [];

    /// <summary>True if anything has changed since the last call of `ToJson`.</summary>
    public bool IsDirty { get; private set; }
    public bool IsSubscribed { get; set => Set(ref field, value); }
    /// <summary>True if the player is a member or was one before.</summary>
    public bool PreviouslySubscribed { get; set => Set(ref field, value); }
    /// <summary>When the offer for former members was last activated, in seconds since 1970; 0 if never.</summary>
    public long WinbackOfferActivationTimestamp { get; set => Set(ref field, value); }
    /// <summary>The plan that was bought.</summary>
    public SubscriptionOfferType ActiveSubType { get; set => Set(ref field, value); }

    /// <summary>Returns false if the text is invalid; then the player counts as never having been a member.</summary>
    public bool LoadFromJson(string text)
    {
        (IsSubscribed, PreviouslySubscribed, ActiveSubType) = (false, false, SubscriptionOfferType.None);
        m_consumed.Clear();
        m_claimed.Clear();
        if (JSON.Deserialise(text) is not Dictionary<string, object?> values) return false;
        IsSubscribed = values.GetValueOrDefault(Subscribed) is true;
        PreviouslySubscribed = values.GetValueOrDefault(Previously) is true;
        WinbackOfferActivationTimestamp = values.GetValueOrDefault(Winback) switch { long time => time, double time => (long)time, _ => 0 };
        ActiveSubType = SubscriptionOfferTypeExt.LoadFromString(values.GetValueOrDefault(Active) as string ?? "");
        m_consumed.AddRange(TypesIn(values, Consumed).Where(IsOffer).Distinct());
        m_claimed.AddRange(TypesIn(values, Claimed).Where(type => type != SubscriptionOfferType.None).Distinct());
        return true;
    }

    public string ToJson(bool clearDirtyFlag)
    {
        if (clearDirtyFlag) IsDirty = false;
        return JSON.Serialise(new OrderedDictionary<string, object?>
        {
            [Subscribed] = IsSubscribed, [Previously] = PreviouslySubscribed, [Winback] = WinbackOfferActivationTimestamp,
            [Active] = ActiveSubType.ToString(), [Consumed] = string.Join(',', m_consumed), [Claimed] = string.Join(',', m_claimed),
        });
    }

    /// <summary>Also true for an offer that isn't available in the store.</summary>
    public bool IsOfferConsumed(ASubscriptionOffer? offer) =>
        offer?.Product?.SubInfo is not { } plan || m_consumed.Contains(plan.SubscriptionOfferType);

    /// <summary>Marks a special offer as used. Normal plans can be bought any number of times.</summary>
    public void AddConsumedOfferType(ASubscriptionOffer? offer)
    {
        if (offer?.Product?.SubInfo is { } plan && IsOffer(offer.Type)) Add(m_consumed, plan.SubscriptionOfferType);
    }

    public bool IsFirstPurchaseRewardClaimed(ASubscriptionOffer? offer) => offer?.Product?.SubInfo is { } plan
        && offer.Type != SubscriptionOfferType.OfferFree && m_claimed.Contains(plan.SubscriptionOfferType);

    public void MarkFirstPurchaseRewardClaimed(ASubscriptionOffer? offer)
    {
        if (offer?.Product?.SubInfo is { SubscriptionOfferType: not SubscriptionOfferType.None } plan)
            Add(m_claimed, plan.SubscriptionOfferType);
    }

    static bool IsOffer(SubscriptionOfferType type) => type > SubscriptionOfferType.BaseYearly;

    static IEnumerable<SubscriptionOfferType> TypesIn(Dictionary<string, object?> values, string key) =>
        (values.GetValueOrDefault(key) as string ?? "").Split(',').Select(SubscriptionOfferTypeExt.LoadFromString);

    void Add(List<SubscriptionOfferType> types, SubscriptionOfferType type)
    {
        if (types.Contains(type)) return;
        types.Add(type);
        IsDirty = true;
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        IsDirty = true;
    }
}
