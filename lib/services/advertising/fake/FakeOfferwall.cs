namespace Quorvik.Advertising.Fake;

/// <summary>The callbacks of a FakeOfferwall.</summary>
sealed class FakeOfferwallEvents
{
    public Action? OfferwallOpened { get; init; }
    public Action? OfferwallClosed { get; init; }
    /// <summary>Called with the number of new credits and the new total.</summary>
    public Action<int, int>? CreditsLoaded { get; init; }
    /// <summary>Called with the claim's id and whether the credits were taken.</summary>
    public Action<string, bool>? CreditsSpent { get; init; }
}

/// <summary>An offerwall for tests. The tester raises the credits with buttons; they are stored in the preferences.</summary>
sealed class FakeOfferwall : Offerwall
{
    const string DefaultPlacement = "default";

    static readonly Dictionary<string, FakeOfferwall> s_fakes = [];

    readonly FakeOfferwallEvents m_events;
    int m_loadedCredits;

    FakeOfferwall(string placementKey, FakeOfferwallEvents events) => (PlacementId, m_events) = (placementKey, events);

    string Key => $"ow:{PlacementId}";
    /// <summary>The preference with the last claim for which credits were taken.</summary>
    string ClaimKey => $"{Key}:claim";

    public override int Credits
    {
        get => m_loadedCredits;
        set
        {
            int old = m_loadedCredits;
            m_loadedCredits = value;
            Prefs.Set(Key, value);
            m_events.CreditsLoaded?.Invoke(value - old, value);
        }
    }

    /// <summary>Only the callbacks of the first call for a placement are used.</summary>
    public static FakeOfferwall Get(string? placementId, FakeOfferwallEvents events)
    {
        string key = string.IsNullOrEmpty(placementId) ? DefaultPlacement : placementId;
        if (s_fakes.TryGetValue(key, out var wall)) return wall;
        s_fakes[key] = wall = new(key, events);
        wall.LoadCredits();
        return wall;
    }

    public override void LoadCredits()
    {
        m_loadedCredits = Prefs.Get(Key, 0);
        m_events.CreditsLoaded?.Invoke(0, m_loadedCredits);
    }

    public override void SpendCredits(int amount, string claimId)
    {
        bool isOld = Prefs.Get(ClaimKey, "") == claimId;
        if (!isOld && amount > Credits)
        {
            m_events.CreditsSpent?.Invoke(claimId, false);
            return;
        }
        if (!isOld)
        {
            Prefs.Set(ClaimKey, claimId);
            Credits -= amount;
        }
        m_events.CreditsSpent?.Invoke(claimId, true);
    }

    public override bool Show()
    {
        FakeOfferwallUI.Show(this, () => m_events.OfferwallClosed?.Invoke());
        m_events.OfferwallOpened?.Invoke();
        return true;
    }

    [AtStart]
    static void Reset() => s_fakes.Clear();
}
