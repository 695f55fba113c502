namespace Quorvik.StandIns;

/// <summary>A stand-in for the sign-in that stores require. It always succeeds without asking the player.</summary>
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
