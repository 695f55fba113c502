using Quorvik.Tutorial;
using Quorvik.UI;

/// <summary>Shows a badge when the trait can be improved, and keeps it up to date while it is visible.</summary>
sealed class HorseTraitLevelUpReadyBadgeUI : Component, IInformationView<HorseModel.HorseTraitState>
{
    readonly ReadyBadge m_badge = new();
    readonly TutorialTarget m_tutorialTarget = new("HorseTraits.Ready") { Enabled = false };
    HorseModel.HorseTraitState? m_trait;

    public static Box Build()
    {
        var view = new HorseTraitLevelUpReadyBadgeUI();
        var box = view.m_badge.Build("Ready");
        box.Add(view);
        box.Add(view.m_tutorialTarget);
        return box;
    }

    public void Show(HorseModel.HorseTraitState trait)
    {
        m_trait = trait;
        HorseTraitsManager.Instance.ShouldTraitBadgeForLevelUp(trait, out bool withItem, out bool withoutItem);
        m_badge.Show(withItem, withoutItem);
        m_tutorialTarget.Enabled = withItem || withoutItem;
    }

    protected override void OnEnable()
    {
        OnDisable();
        HorseTraitLevelUpTasksManager.Instance.OnTraitTaskComplete += OnTraitTaskComplete;
        HorseTraitLevelUpTasksManager.Instance.OnTraitLevelUp += OnTraitLevelUp;
        Inventory.Instance.OnItemCountChanged += OnItemCountChanged;
    }

    protected override void OnDisable()
    {
        if (HorseTraitLevelUpTasksManager.Exists)
        {
            HorseTraitLevelUpTasksManager.Instance.OnTraitTaskComplete -= OnTraitTaskComplete;
            HorseTraitLevelUpTasksManager.Instance.OnTraitLevelUp -= OnTraitLevelUp;
        }
        if (Inventory.Exists) Inventory.Instance.OnItemCountChanged -= OnItemCountChanged;
    }

    void OnTraitTaskComplete(HorseModel.HorseTraitState trait)
    {
        if (trait == m_trait) Show(trait);
    }

    void OnTraitLevelUp(PlayerHorseModel horse, int traitIndex)
    {
        if (m_trait?.Horse == horse && m_trait.TraitIndex == traitIndex) Show(m_trait);
    }

    void OnItemCountChanged(string itemID, int increment, int newAmount)
    {
        if (m_trait != null && m_trait.LevelUpCostItemID == itemID) Show(m_trait);
    }
}

/// <summary>Shows a badge when any trait of the horse can be improved.</summary>
sealed class HorseTraitsLevelUpReadyBadgeUI : Component, IInformationView<HorseModel>
{
    readonly ReadyBadge m_badge = new();

    public static Box Build()
    {
        var view = new HorseTraitsLevelUpReadyBadgeUI();
        var box = view.m_badge.Build("Traits ready");
        box.Add(view);
        return box;
    }

    public void Show(HorseModel horse)
    {
        GetReady(horse, out bool withItem, out bool withoutItem);
        m_badge.Show(withItem, withoutItem);
    }

    public static void GetReady(HorseModel horse, out bool withItem, out bool withoutItem)
    {
        withItem = withoutItem = false;
        foreach (var trait in horse.Traits)
        {
            HorseTraitsManager.Instance.ShouldTraitBadgeForLevelUp(trait, out bool hasItem, out bool isReady);
            withItem |= hasItem;
            withoutItem |= isReady;
        }
    }
}

/// <summary>Shows a badge when the bond or any trait of the horse can be improved.</summary>
sealed class HorseAnyLevelUpReadyBadgeUI : Component, IInformationView<HorseModel>
{
    readonly ReadyBadge m_badge = new();

    public static Box Build()
    {
        var view = new HorseAnyLevelUpReadyBadgeUI();
        var box = view.m_badge.Build("Anything ready");
        box.Add(view);
        return box;
    }

    public void Show(HorseModel horse)
    {
        bool withItem = false, withoutItem = false;
        if (horse is PlayerHorseModel own) BondingManager.Instance.ShouldBadgeForLevelUp(own, out withItem, out withoutItem);
        if (!withItem)
        {
            HorseTraitsLevelUpReadyBadgeUI.GetReady(horse, out bool traitWithItem, out bool traitWithoutItem);
            withItem |= traitWithItem;
            withoutItem |= traitWithoutItem;
        }
        m_badge.Show(withItem, withoutItem);
    }
}
