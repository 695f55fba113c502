using Quorvik.Core;

/// <summary>Will hold the dress-up competitions.</summary>
sealed class DressUpCompManager : SceneSingleton<DressUpCompManager>, ISingletonInitialiser<PlayerXPManager>
{
    /// <summary>Given the entry and the seconds in the wardrobe.</summary>
    public event Action<DressUpCompsModel.SubmittedDressUpComp, float>? OnCompSubmitted { add { } remove { } }

    /// <summary>The player has seen what the jury says. Given the entry and the fifths of stars.</summary>
    public event Action<DressUpCompsModel.SubmittedDressUpComp, int>? OnSubmittedCompCollected;

    public void TellCollected(DressUpCompsModel.SubmittedDressUpComp entry, int starIncrements) =>
        OnSubmittedCompCollected?.Invoke(entry, starIncrements);

    /// <summary>Will offer a competition of the story, until it is removed.</summary>
    public void AddCustomComp(string compID) { }
    public void RemoveCustomComp(string compID) { }

    public IReadOnlyList<DressUpCompsModel.SubmittedDressUpComp> GetSubmittedComps() => GameState.Instance.DressUpComps.SubmittedComps;

    public Task<bool> Initialise(PlayerXPManager playerXP) => Task.FromResult(true);

    /// <summary>The competition that the player is entering; null for none.</summary>
    public DressUpCompDef? CurrentlySelectedDressUpComp => null;

    /// <summary>She can be ridden, and takes part in no other competition.</summary>
    public bool CanHorseBeUsed(long horseID) => PlayerHorseManager.Instance.CanHorseBeUsedForGameplay(horseID);
    /// <summary>She also is what the competition asks for.</summary>
    public bool CanHorseBeSubmittedToCurrentComp(PlayerHorseModel horse) => CanHorseBeUsed(horse.ID);
    public List<PlayerHorseModel> GetHorsesThatCanBeSubmittedToCurrentComp() =>
        [.. PlayerHorseManager.Instance.GetOwnedHorses().Values.Where(CanHorseBeSubmittedToCurrentComp)];

    /// <summary>It takes part in no other competition.</summary>
    /// <param name="checkOwned">It also has to be the player's.</param>
    public bool CanAvatarCosmeticBeUsed(string cosmeticID, bool checkOwned) => true;
    public bool CanHorseCosmeticBeUsed(string cosmeticID, bool checkOwned) => true;

    public DressUpCompAvatarCosmeticSlot? GetAvatarSlotSettings(AvatarCosmeticSlot slot) => null;

    public void GetNumTagsCosmeticMeetsForCurrentComp(ACosmeticDef cosmetic, out int requiredTagsMet, out int bonusTagsMet) =>
        requiredTagsMet = bonusTagsMet = 0;

    public void GetNumTagsHorseMeetsForCurrentComp(PlayerHorseModel horse, out int requiredTagsMet, out int bonusTagsMet) =>
        requiredTagsMet = bonusTagsMet = 0;

    /// <summary>Will bring new competitions.</summary>
    public void OnRefreshCompsWithIVI() { }
    /// <summary>Will let the jury that the player waits for decide sooner.</summary>
    public void OnReduceTimerIVICompleted() { }
    /// <summary>How much sooner; -1 when the player waits for none.</summary>
    public int GetIVITimeReductionSeconds() => -1;

    /// <summary>Entries whose jury has decided.</summary>
    public int GetTotalSubmittedCompsReadyToCollect() => 0;
}
