namespace Quorvik.Core;

/// <summary>The platform on which the game runs, for things that exist only on some platforms.</summary>
public static class PlatformUtility
{
    [Flags]
    public enum Platform
    {
        Unknown = 0, Android = 1, iOS = 2, XBoxOne = 4, PS4 = 8, PC = 16, Switch = 32, tvOS = 64, PS5 = 128,
        XBoxSeries = 256, Everything = -1,
    }

    public static Platform GetActivePlatform() => Platform.PC;
    public static bool IsValidForActivePlatform(this Platform mask) => (mask & GetActivePlatform()) != 0;
}
