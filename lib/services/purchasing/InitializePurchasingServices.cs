using Quorvik.StandIns;

namespace Quorvik.Store.Purchasing;

/// <summary>Signs in with the online services that the store needs.</summary>
public sealed class InitializePurchasingServices
{
    const string Environment = "production", Tag = "[Purchasing]";

    /// <summary>Only logs errors, because the store may work without these services.</summary>
    public async Task Connect()
    {
        LogInfo($"InitializeAsync - Start {Environment}");
        try
        {
            await OnlineServices.Initialise(Environment);
            if (!OnlineServices.IsSignedIn) await OnlineServices.SignInAnonymously();
        }
        catch (Exception error) { LogException(error); }
        LogInfo("InitializeAsync - End");
    }

    static void LogInfo(string message) => Journal.Write(Severity.Info, $"{Tag} {message}");
    static void LogException(Exception error) => Journal.Write(Severity.Error, $"{Tag} {error}");
}
