using Quorvik.UI;
using static BondingManager;

/// <summary>
/// Shows different parts of a card for a completed level, one in progress, one that waits for its gift, and a future one.
/// </summary>
sealed class HorseBondLevelToggleUI : Component, IInformationView<SelectedHorseBondLevelData>
{
    public IReadOnlyList<SceneObject> CompletedLevelUI { get; init; } = [];
    public IReadOnlyList<SceneObject> CurrentInProgressUI { get; init; } = [];
    public IReadOnlyList<SceneObject> CurrentReachedUI { get; init; } = [];
    public IReadOnlyList<SceneObject> FutureUI { get; init; } = [];

    public void Show(SelectedHorseBondLevelData data)
    {
        bool isReached = data.IsReached(), isTarget = data.IsTarget(), isFull = ReachMaxXPForLevel(data.HorseModel);
        Set(CompletedLevelUI, isReached);
        Set(CurrentInProgressUI, isTarget && !isFull);
        Set(CurrentReachedUI, isTarget && isFull);
        Set(FutureUI, !isReached && !isTarget);
    }

    static void Set(IReadOnlyList<SceneObject> group, bool isOn)
    {
        foreach (var one in group) one.Active = isOn;
    }
}

/// <summary>Shows the frame of the rewards, or something else in their place if the level has none.</summary>
sealed class HorseBondRewardGroupUI(SceneObject? noRewardsUI, SceneObject? reachedUI, SceneObject? targetUI, SceneObject? futureUI)
    : Component, IInformationView<SelectedHorseBondLevelData>
{
    public void Show(SelectedHorseBondLevelData data)
    {
        bool hasRewards = data.BondLevelDef.GrantsAnyRewards, isReached = data.IsReached(), isTarget = data.IsTarget();
        noRewardsUI?.Active = !hasRewards;
        reachedUI?.Active = hasRewards && isReached;
        targetUI?.Active = hasRewards && isTarget;
        futureUI?.Active = hasRewards && !isReached && !isTarget;
    }
}

/// <summary>Shows its object from this bond level on, or (if DesiredState is false) only below it. This game doesn't use it.</summary>
sealed class HorseBondLevelToggler(int requiredLevel) : Component, IInformationView<HorseModel>
{
    public bool DesiredState { get; init; } = true;
    public LocaliseTextBase? LevelText { get; init; }

    public void Show(HorseModel horse)
    {
        if (horse is not PlayerHorseModel own) return;
        Owner.Active = own.BondLevel >= requiredLevel == DesiredState;
        LevelText?.UpdateParameters(requiredLevel);
    }
}

/// <summary>
/// Makes a button interactable from this bond level on, or (if DesiredState is false) only below it. This game doesn't use it.
/// </summary>
sealed class HorseBondLevelButtonToggler(SuperButton? button, int requiredLevel) : Component, IInformationView<HorseModel>
{
    public bool DesiredState { get; init; } = true;

    public void Show(HorseModel horse)
    {
        if (horse is PlayerHorseModel own) button?.Interactable = own.BondLevel >= requiredLevel == DesiredState;
    }
}

/// <summary>Shows the bond level that a piece of clothing or tack needs. This game doesn't use it.</summary>
sealed class HorseBondLevelRequirementUI(ASmartText? text, LocaliseTextBase? localisedText) : Component, IInformationView<HorseCosmeticDef?>
{
    public void Show(HorseCosmeticDef? cosmetic)
    {
        if (cosmetic == null) return;
        text?.Text = $"{cosmetic.BondUnlockLevel}";
        localisedText?.UpdateParameters(cosmetic.BondUnlockLevel);
    }
}

/// <summary>Shows its object if the horse has a title, or only if it has none. This game doesn't use it.</summary>
sealed class HorseBondLabelToggler : Component, IInformationView<HorseModel>
{
    public bool LabelExistsDesiredState { get; init; } = true;

    public void Show(HorseModel horse) =>
        Owner.Active = horse is PlayerHorseModel { BondLabel.Length: > 0 } == LabelExistsDesiredState;
}

/// <summary>Shows its object if the horse has titles or frames that the player hasn't seen yet, until it is dismissed.</summary>
sealed class HorseBondBadgeToggler : Component, IInformationView<HorseModel>
{
    /// <summary>The bond level of each horse when its badge was dismissed. A higher level shows the badge again.</summary>
    static readonly Dictionary<long, int> s_dismissed = [];

    PlayerHorseModel? m_horse;

    public bool Labels { get; init; }
    public bool Borders { get; init; }

    public void Show(HorseModel horse)
    {
        m_horse = horse as PlayerHorseModel;
        if (m_horse is { } own)
            Owner.Active = s_dismissed.GetValueOrDefault(own.ID) < own.BondLevel
                && (Labels && ShowNewLabelsBadge(own) || Borders && ShowNewBordersBadge(own));
    }

    public void Dismiss()
    {
        if (m_horse is { } horse) s_dismissed[horse.ID] = horse.BondLevel;
        Owner.Active = false;
    }

    [AtStart]
    static void Reset() => s_dismissed.Clear();
}

/// <summary>
/// Shows its object if the horse can't get any more XP because the current level is full, the maximum level is reached, or either; or only
/// if it still can.
/// </summary>
sealed class HorseMaxBondToggler : Component, IInformationView<HorseModel>
{
    public bool CheckXP { get; init; } = true;
    public bool CheckLevel { get; init; } = true;
    public bool DesiredState { get; init; }
    public bool HideInFTUE { get; init; }

    public void Show(HorseModel horse)
    {
        if (HideInFTUE && !HxTutorialManager.Instance.IsFTUEComplete()) Owner.Active = false;
        else if (horse is not PlayerHorseModel own) Owner.Active = !DesiredState;
        else if (CheckXP || CheckLevel)
            Owner.Active = (CheckLevel && IsMaxBondLevel(own) || CheckXP && ReachMaxXPForLevel(own)) == DesiredState;
    }
}
