using Quorvik.Core;

/// <summary>Will know which events are on.</summary>
sealed class HxEventManager : SimpleSingleton<HxEventManager>, ISingletonInitialiser<HxInboxManager>
{
    public Task<bool> Initialise(HxInboxManager inbox) => Task.FromResult(true);
}
