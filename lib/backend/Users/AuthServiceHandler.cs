namespace Quorvik.Backend;

/// <summary>Proves a player's identity through an external service. This game doesn't use it.</summary>
public abstract class AuthServiceHandler : Component
{
    public event Action<string>? AuthTokenInvalidated;

    public abstract string AuthServiceName { get; }

    /// <param name="presentUi">Whether the player may be asked to log in.</param>
    public abstract Task<string> AuthenticateUser(bool presentUi);

    public void InvokeAuthInvalidated(string token) => AuthTokenInvalidated?.Invoke(token);
}

/// <summary>For players without an external account. This game doesn't use it.</summary>
public sealed class GUIDAuthHandler : AuthServiceHandler
{
    public override string AuthServiceName => "guid";
    public override Task<string> AuthenticateUser(bool presentUi) => Task.FromResult("0");
}
