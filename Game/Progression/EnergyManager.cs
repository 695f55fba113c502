using Quorvik.Core;

/// <summary>Will fill up the energy that races and scouting use.</summary>
sealed class EnergyManager : SimpleSingleton<EnergyManager>, ISingletonInitialiser<SubscriptionsManager>
{
    public Task<bool> Initialise(SubscriptionsManager subscriptions) => Task.FromResult(true);
}
