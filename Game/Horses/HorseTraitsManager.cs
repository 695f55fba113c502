using Quorvik.Core;

/// <summary>Will bring the traits of the ridden horse to bear.</summary>
sealed class HorseTraitsManager : SceneSingleton<HorseTraitsManager>, ISingletonInitialiser
{
    /// <summary>What the player is about to do.</summary>
    public enum TraitActiveContext { Befriending, TimeTrial, FlagChase, StyleEvent, BarrelRacing }

    public Task<bool> Initialise() => Task.FromResult(true);

    /// <summary>Horse or rider wear something else since a moment ago.</summary>
    public void OnCosmeticsRefreshedWhileRiding() { }

    /// <summary>Those that help in what the player is about to do.</summary>
    public List<HorseModel.HorseTraitState> GetActiveTraitsForContext(HorseModel horse, TraitActiveContext context) => [];

    /// <summary>The trait could be better, with and without the gift that it takes.</summary>
    public void ShouldTraitBadgeForLevelUp(HorseModel.HorseTraitState trait, out bool readyAndHasItem, out bool readyWithoutItem) =>
        readyAndHasItem = readyWithoutItem = false;

    /// <summary>A trait could be better, with and without the gift that it takes.</summary>
    public bool AnyHorseHasTraitToBadgeForLevelUp(out bool readyAndHasItem, out bool readyWithoutItem) =>
        readyAndHasItem = readyWithoutItem = false;

    /// <summary>Gives what a trait finds beside a race, and adds it to the list.</summary>
    public void AddExtraBarrelRacingRewards(RewardItemList rewards) { }
}
