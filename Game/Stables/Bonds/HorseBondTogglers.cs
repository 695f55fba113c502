using Quorvik.UI;
using static BondingManager;

/// <summary>What a card shows while a level is done, on its way, waiting for a gift, or far off.</summary>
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

/// <summary>What a card shows around its rewards; or in their place, when a level has none.</summary>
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

/// <summary>There from a level of the bond on; or only until then.</summary>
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

/// <summary>Lets a button be pressed from a level of the bond on; or only until then.</summary>
sealed class HorseBondLevelButtonToggler(SuperButton? button, int requiredLevel) : Component, IInformationView<HorseModel>
{
    public bool DesiredState { get; init; } = true;

    public void Show(HorseModel horse)
    {
        if (horse is PlayerHorseModel own) button?.Interactable = own.BondLevel >= requiredLevel == DesiredState;
    }
}

/// <summary>The level of the bond that something to wear takes.</summary>
sealed class HorseBondLevelRequirementUI(ASmartText? text, LocaliseTextBase? localisedText) : Component, IInformationView<HorseCosmeticDef?>
{
    public void Show(HorseCosmeticDef? cosmetic)
    {
        if (cosmetic == null) return;
        text?.Text = $"{cosmetic.BondUnlockLevel}";
        localisedText?.UpdateParameters(cosmetic.BondUnlockLevel);
    }
}

/// <summary>There while a horse has a title; or while she has none.</summary>
sealed class HorseBondLabelToggler : Component, IInformationView<HorseModel>
{
    public bool LabelExistsDesiredState { get; init; } = true;

    public void Show(HorseModel horse) =>
        Owner.Active = horse is PlayerHorseModel { BondLabel.Length: > 0 } == LabelExistsDesiredState;
}

/// <summary>There while a horse has titles or borders that the player hasn't looked at.</summary>
sealed class HorseBondBadgeToggler : Component, IInformationView<HorseModel>
{
    public bool Labels { get; init; }
    public bool Borders { get; init; }

    public void Show(HorseModel horse)
    {
        if (horse is PlayerHorseModel own) Owner.Active = Labels && ShowNewLabelsBadge(own) || Borders && ShowNewBordersBadge(own);
    }
}

/// <summary>There while a horse can take no more XP, by her heart, her level or either; or while she can.</summary>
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
