namespace Quorvik.Backend;

/// <summary>Lets a player prove who she is by some other service.</summary>
public abstract class AuthServiceHandler : Component
{
    public event Action<string>? AuthTokenInvalidated;

    public abstract string AuthServiceName { get; }

    /// <param name="presentUi">The player may be asked.</param>
    public abstract Task<string> AuthenticateUser(bool presentUi);

    public void InvokeAuthInvalidated(string token) => AuthTokenInvalidated?.Invoke(token);
}

/// <summary>For players without any other account.</summary>
public sealed class GUIDAuthHandler : AuthServiceHandler
{
    public override string AuthServiceName => "guid";
    public override Task<string> AuthenticateUser(bool presentUi) => Task.FromResult("0");
}
