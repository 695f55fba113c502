using Quorvik.Core;

/// <summary>Will fill up the energy that races and scouting use.</summary>
sealed class EnergyManager : SimpleSingleton<EnergyManager>, ISingletonInitialiser<SubscriptionsManager>
{
    public Task<bool> Initialise(SubscriptionsManager subscriptions) => Task.FromResult(true);

    public int GetEnergyCount(EnergyType energyType) => 0;
    public bool IncrementEnergy(EnergyType energyType, int amount, HxAnalytics.QemInfo qemInfo, PlayerHorseModel? horseSource = null,
        bool allowOverflow = false) => false;
    public void RefillEnergy(EnergyType energyType, HxAnalytics.QemInfo qemInfo, bool freeRefill) { }
}
