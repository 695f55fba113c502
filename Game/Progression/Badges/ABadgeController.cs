using Quorvik.UI;

/// <summary>
/// Decides whether the button of the same object has a badge, and updates it after certain events. It has no state of its own.
/// </summary>
abstract class ABadgeController : Component
{
    readonly List<Action> m_atEnd = [];

    protected SuperButton? Button { get; private set; }

    /// <summary>Whether the button shows a badge exactly if it should; for tests.</summary>
    public bool IsTrue => Button == null || IsSilent
        || Button.Contents.OfType<BadgeContent>().Any(static badge => badge.BadgeType != BadgeTypes.None) == ShouldBadge();

    bool IsSilent => HideInFTUE && !HxTutorialManager.Instance.IsFTUEComplete();

    /// <summary>By default, badges stay as they are during the tutorial.</summary>
    protected virtual bool HideInFTUE => true;
    protected virtual bool RefreshesAtStart => true;

    protected virtual bool ShouldBadge() => false;
    protected virtual BadgeContent GetBadgeContent() => BadgeContent.ClearBadge();

    public void Refresh()
    {
        if (Button == null || IsSilent) return;
        Button.SetContent(ShouldBadge() ? GetBadgeContent() : BadgeContent.ClearBadge());
    }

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
