namespace Quorvik.Platform;

/// <summary>Stands in for the sign-in that stores ask for: everybody on this machine is known, and nobody asks for a name.</summary>
public static class OnlineServices
{
    public static string? Environment { get; private set; }
    public static bool IsSignedIn { get; private set; }

    public static async Task Initialise(string environment)
    {
        await Loop.NextFrame();
        Environment = environment;
    }

    public static async Task SignInAnonymously()
    {
        if (Environment == null) throw new InvalidOperationException("The online services have not been started.");
        await Loop.NextFrame();
        IsSignedIn = true;
    }

    [AtStart]
    static void Reset() => (Environment, IsSignedIn) = (null, false);
}
