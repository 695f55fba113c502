using Quorvik.Tutorial;

/// <summary>The horse goes round this barrel, from 0.</summary>
sealed class BarrelRaceCurrentBarrelCondition(int barrelIndex = 0) : ATutorialCondition
{
    public override bool IsConditionMet() =>
        BarrelRacingToyManager.HasEnteredCurrentBarrel && BarrelRacingToyManager.CurrentBarrelIndex == barrelIndex;
}

/// <summary>The player asks for a sharp turn.</summary>
sealed class BarrelRaceHardTurnActiveCondition : ATutorialCondition
{
    public override bool IsConditionMet() => PlayerGameHorseController.IsQuickTurnControlActive;
}

/// <summary>This is the chosen course.</summary>
sealed class BarrelRaceLevelCondition(string barrelRaceID = "") : ATutorialCondition
{
    public override bool IsConditionMet() =>
        BarrelRacingManager.Exists && BarrelRacingManager.Instance.CurrentCourseData.Definition.BarrelRacingID == barrelRaceID;
}

/// <summary>The horse that is dressed for a race wears this piece.</summary>
sealed class IsFlagChaseTackEquippedCondition(HorseCosmeticSlot slotID, string tackID = "") : ATutorialCondition
{
    public override bool IsConditionMet() =>
        NPCCommunityCosmeticsScreen.Instance?.SelectedHorse is { } horse && horse.GetEquippedCosmetic(slotID) == tackID;
}
