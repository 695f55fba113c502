namespace Quorvik.Backend;

/// <summary>
/// Logs the player out when the service used for the login reports that the token has become invalid. This game doesn't use it.
/// </summary>
public sealed class AuthServiceManager : Component
{
    static AuthServiceManager? s_authServiceManager;

    public AuthServiceHandler[] AuthServiceHandlers { get; init; } = [];

    /// <summary>Raised with the name of the service and the token.</summary>
    public event Action<string, string>? AuthTokenInvalidated;

    public static AuthServiceManager Instance
    {
        get
        {
            if (s_authServiceManager) return s_authServiceManager;
            var found = new List<AuthServiceManager>();
            Scenes.FindAll(found);
            if (found.Count > 0) return s_authServiceManager = found[0];
            Scenes.Active.Add(new SceneObject("Velqor Auth Service Manager") { (s_authServiceManager = new()) });
            return s_authServiceManager;
        }
    }

    public AuthServiceHandler? GetAuthService(string name) => Array.Find(AuthServiceHandlers, handler => handler.AuthServiceName == name);

    protected override void OnStart()
    {
        foreach (var handler in AuthServiceHandlers)
            handler.AuthTokenInvalidated += token => OnAuthInvalidated(handler.AuthServiceName, token);
    }

    void OnAuthInvalidated(string name, string token)
    {
        AuthTokenInvalidated?.Invoke(name, token);
        var users = CoreObjectManager.ServiceManager?.GetService<UserService>();
        if (users?.CurrentUser?.PrimaryAuthService?.Type == name) users.Logout();
    }
}
