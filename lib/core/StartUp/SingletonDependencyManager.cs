namespace Quorvik.Core;

/// <summary>Creates and runs a start-up table, which is built again for each run.</summary>
public abstract class SingletonDependencyManager : Component
{
    public Task<bool> Run(ProgressChangedDelegate? onProgressChanged = null)
    {
        var initialiser = new SingletonDependencyInitialiser();
        OnSetupInitialiser(initialiser);
        return initialiser.Run(onProgressChanged);
    }

    protected abstract void OnSetupInitialiser(SingletonDependencyInitialiser initialiser);
}
