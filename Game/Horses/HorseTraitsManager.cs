using Quorvik.Core;

/// <summary>Will bring the traits of the ridden horse to bear.</summary>
sealed class HorseTraitsManager : SceneSingleton<HorseTraitsManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);

    /// <summary>Horse or rider wear something else since a moment ago.</summary>
    public void OnCosmeticsRefreshedWhileRiding() { }

    /// <summary>A trait could be better, with and without the gift that it takes.</summary>
    public bool AnyHorseHasTraitToBadgeForLevelUp(out bool readyAndHasItem, out bool readyWithoutItem) =>
        readyAndHasItem = readyWithoutItem = false;
}
