using Quorvik.Core;

/// <summary>Starts the only manager that the test needs.</summary>
sealed class ProximityTestInitialiser : SingletonDependencyManager
{
    protected override void OnSetupInitialiser(SingletonDependencyInitialiser initialiser) =>
        initialiser.AddSingleton(ProximityManager.Instance);
}
