using Quorvik.Core;

/// <summary>Will keep the messages to the player.</summary>
sealed class HxInboxManager : SimpleSingleton<HxInboxManager>, ISingletonInitialiser<HxVelqorManager, BalancingManager>
{
    public Task<bool> Initialise(HxVelqorManager backend, BalancingManager balancing) => Task.FromResult(true);

    public event Action? OnInboxRefreshed { add { } remove { } }
    public event Action? OnUnseenMessagesChanged { add { } remove { } }

    public int GetUnreadMessageCount() => 0;
}
