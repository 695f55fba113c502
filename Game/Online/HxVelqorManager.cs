using Quorvik.Core;

/// <summary>The player's account. It is local: the game plays without a server, and logging in only says who plays.</summary>
sealed class HxVelqorManager : SceneSingleton<HxVelqorManager>, ISingletonInitialiser
{
    public static HxVelqorManager HxInstance => Instance;

    /// <summary>Who plays, as far as this machine knows.</summary>
    public string UserName => "local";
    /// <summary>The player's number; null while nobody is logged in.</summary>
    public long? VelqorID => null;

    /// <summary>Given the new number.</summary>
    public event Action<long>? OnVelqorIDChanged { add { } remove { } }

    public Task<bool> Initialise() => Task.FromResult(true);
    public Task<bool> Login() => Task.FromResult(true);
}
