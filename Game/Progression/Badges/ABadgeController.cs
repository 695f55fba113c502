using Quorvik.UI;

/// <summary>
/// Decides whether the button of the same object has a badge, and updates it after certain events. It has no state of its own.
/// </summary>
abstract class ABadgeController : Component
{
    readonly List<Action> m_atEnd = [];

    protected SuperButton? Button { get; private set; }

    /// <summary>Set for badges that are only shown while there is room for them.</summary>
    public BadgeLimit? Limit { get; set; }

    /// <summary>Whether there was something to see at the last refresh.</summary>
    public bool IsDue { get; private set; }

    /// <summary>Whether the badge matches the current state of the game; for tests.</summary>
    public bool IsTrue => Button == null || IsSilent || IsDue == ShouldBadge();

    /// <summary>By default, badges are hidden during the tutorial.</summary>
    protected virtual bool HideInFTUE => true;
    protected virtual bool RefreshesAtStart => true;

    protected virtual bool ShouldBadge() => false;
    protected virtual BadgeContent GetBadgeContent() => BadgeContent.ClearBadge();

    public void Refresh()
    {
        if (Button == null) return;
        if (IsSilent)
        {
            CountAsSeen();
            return;
        }
        IsDue = ShouldBadge();
        if (Limit is { } limit) limit.Apply();
        else Show(IsDue);
    }

    /// <summary>Only called by this class and by the limit.</summary>
    public void Show(bool isShown) => Button?.SetContent(isShown ? GetBadgeContent() : BadgeContent.ClearBadge());

    bool IsSilent => HideInFTUE && !HxTutorialManager.Instance.IsFTUEComplete();

    /// <summary>Called instead during the tutorial, so that not everything is new afterwards.</summary>
    protected virtual void CountAsSeen() { }

    /// <summary>Subscribes to the events that update the badge, with On and similar methods.</summary>
    protected abstract void Listen();

    protected override void OnStart()
    {
        Button = Owner.Get<SuperButton>();
        Listen();
        if (RefreshesAtStart) Refresh();
    }

    protected override void OnDestroy()
    {
        foreach (var end in m_atEnd) end();
    }

    protected void WhileActive(Action begin, Action end)
    {
        begin();
        m_atEnd.Add(end);
    }

    protected void OnHubEntry() =>
        WhileActive(() => MainHubScreen.OnMainHubEnter += Refresh, () => MainHubScreen.OnMainHubEnter -= Refresh);

    protected void OnGameModesEntry() =>
        WhileActive(() => GameModesScreen.OnGameModesScreenEnter += Refresh, () => GameModesScreen.OnGameModesScreenEnter -= Refresh);

    /// <summary>Updates the badge when a ride begins or continues.</summary>
    protected void OnGameplay()
    {
        WhileActive(() => GameManager.OnGameplayStart += Refresh, () => GameManager.OnGameplayStart -= Refresh);
        WhileActive(() => GameManager.OnGameplayReturned += Refresh, () => GameManager.OnGameplayReturned -= Refresh);
    }

    protected void OnScoutEnergy() => WhileActive(
        () => EnergyManager.Instance.OnEnergyAmountChanged += RefreshOnScoutEnergy,
        () =>
        {
            if (EnergyManager.Exists) EnergyManager.Instance.OnEnergyAmountChanged -= RefreshOnScoutEnergy;
        });

    /// <summary>For events with an argument that the badge doesn't need.</summary>
    protected void RefreshOn<T>(T told) => Refresh();

    void RefreshOnScoutEnergy(EnergyType type, int change, int now, PlayerHorseModel? horse)
    {
        if (type == EnergyType.Scout) Refresh();
    }
}

/// <summary>A badge that is only a dot.</summary>
abstract class ADotBadgeController : ABadgeController
{
    protected override BadgeContent GetBadgeContent() => BadgeContent.DotBadge(BadgePriorities.High);
}

/// <summary>A dot that disappears when its button is pressed, and returns when there is more to see than at that time.</summary>
abstract class AOnceBadgeController : ADotBadgeController
{
    static readonly Dictionary<Type, int> s_seen = [];

    /// <summary>The number of things to see.</summary>
    protected abstract int Count();

    protected sealed override bool ShouldBadge()
    {
        int count = Count(), seen = Math.Min(count, s_seen.GetValueOrDefault(GetType()));
        s_seen[GetType()] = seen;
        return count > seen;
    }

    protected sealed override void CountAsSeen() => s_seen[GetType()] = Count();

    protected override void OnStart()
    {
        base.OnStart();
        if (Button is not { } button) return;
        var clicked = button.Clicked;
        button.Clicked = () =>
        {
            CountAsSeen();
            Refresh();
            clicked?.Invoke();
        };
    }

    [AtStart]
    static void Reset() => s_seen.Clear();
}
