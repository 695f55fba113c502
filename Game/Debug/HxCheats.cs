using Quorvik.Core;

/// <summary>Will help developers to get anywhere quickly.</summary>
sealed class HxCheats : SceneSingleton<HxCheats>, ISingletonInitialiser<EnergyManager>
{
    public Task<bool> Initialise(EnergyManager energy) => Task.FromResult(true);
}
