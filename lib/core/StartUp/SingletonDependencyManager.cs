namespace Quorvik.Core;

/// <summary>Owns a start-up table, written anew for every run.</summary>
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
