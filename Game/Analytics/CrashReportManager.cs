using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.StandIns;

namespace Hx.CrashReport;

/// <summary>The log category of crash reports.</summary>
static class LogID
{
    public static readonly int CrashReport = EngineLog.CreateCategory("CrashReport", new Colour(0, 0.5f, 1));
}

/// <summary>Records what leads up to a crash. Entries are dropped until the service has started.</summary>
sealed class CrashReportManager : SceneSingleton<CrashReportManager>
{
    readonly ICrashService m_service = new LocalCrashService();

    public enum LoadStates { None, Loading, InitialisedSuccess, InitialisedFailure }

    public static LoadStates LoadState { get; private set; }
    /// <summary>Whether the start has ended, successfully or not.</summary>
    public static bool IsInitialised => LoadState > LoadStates.Loading;

    /// <summary>The service that the player's consent is passed on to.</summary>
    public static ICrashService? Service => Exists ? Instance.m_service : null;

    static bool CanSend => Exists && IsInitialised;

    [AtStart]
    public static void Init() => LoadState = LoadStates.None;

    public static void SendCrashLog(string message)
    {
        if (CanSend) Instance.m_service.Write(message);
    }

    /// <summary>Reports an exception that the game survived but that should not have happened.</summary>
    public static void SendCrashException(Exception exception)
    {
        if (CanSend) Instance.m_service.RecordException(exception);
    }

    public static void LogAdImpression(string adPlatform, string adSource, string adUnitName, string adFormat, string currencyCode,
        double revenue)
    {
        if (!CanSend) return;
        Instance.m_service.LogEvent("ad_impression", new Dictionary<string, object?>
        {
            ["ad_platform"] = adPlatform,
            ["ad_source"] = adSource,
            ["ad_unit_name"] = adUnitName,
            ["ad_format"] = adFormat,
            ["currency"] = currencyCode,
            ["value"] = revenue,
        });
    }

    public void SetUserID(string userId)
    {
        if (!CanSend) return;
        Log.Info(LogID.CrashReport, "SetUserID: [{0}]", userId);
        m_service.SetUserId(userId);
    }

    public void SetCrashCustomKey(string key, string value)
    {
        if (!CanSend) return;
        Log.Info(LogID.CrashReport, "SetCustomKey: [{0}:{1}]", key, value);
        m_service.SetCustomKey(key, value);
    }

    public void SetLoadState(LoadStates state)
    {
        Log.Info(LogID.CrashReport, "SetLoadState: {0} > {1}", LoadState, state);
        LoadState = state;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        InitialiseDontBlock().Forget();
    }

    async Task InitialiseDontBlock()
    {
        Log.Verbose(LogID.CrashReport, "InitialiseDontBlock - start");
        m_service.LogLevel = "Info";
        Log.Info(LogID.CrashReport, "The service's log level is {0}", m_service.LogLevel);
        SetLoadState(LoadStates.Loading);
        string status = await m_service.CheckDependencies();
        if (status != LocalCrashService.Available) SetLoadState(LoadStates.InitialisedFailure);
        else
        {
            m_service.Start();
            SetLoadState(LoadStates.InitialisedSuccess);
            Log.Info(LogID.CrashReport, "The service is initialised");
        }
        Log.Verbose(LogID.CrashReport, "InitialiseDontBlock - end");
    }
}
