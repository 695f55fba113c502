using Quorvik.Core;

/// <summary>Will remind the player of what has become ready.</summary>
sealed class HxNotificationsManager : SimpleSingleton<HxNotificationsManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);
}
