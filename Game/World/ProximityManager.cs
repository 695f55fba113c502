using Quorvik.Core;

/// <summary>Will tell things when the player comes near.</summary>
sealed class ProximityManager : SceneSingleton<ProximityManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);

    public void RegisterProximityObject(IProximityObject one) { }
    public void DeregisterProximityObject(IProximityObject one) { }
}
