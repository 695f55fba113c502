using Quorvik.Backend;
using Quorvik.Core;

/// <summary>Will sell what can be had for real money.</summary>
sealed class HxStoreManager : SimpleSingleton<HxStoreManager>
{
    public bool IsReady => false;

    /// <summary>Null when the backend has no catalogue.</summary>
    public Task LoadCatalogFromRemoteResource(RemoteConfigResource? resource) => Task.CompletedTask;
}
