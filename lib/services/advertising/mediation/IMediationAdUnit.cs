using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.StandIns;

namespace Quorvik.Advertising.Mediation;

/// <summary>An advertisement of the network, with its name and state for the log.</summary>
interface IMediationAdUnit
{
    string AdUnitName { get; }
    MediationAdUnitState AdUnitState { get; }
}

/// <summary>Logs the changes of an advertisement.</summary>
static class MediationAdUnitExt
{
    /// <summary>Writes the change to the log and to the notes for crash reports.</summary>
    public static void LogStateChange(this IMediationAdUnit adUnit, AdInfo? adInfo = null, AdError? error = null,
        AdImpression? impressionData = null)
    {
        using var text = new SharedStringBuilderScope();
        text.Builder.Append(adUnit.AdUnitName).Append('|').Append(OrNull(adInfo?.PlacementName, impressionData?.Placement))
            .Append(" - state:").Append(adUnit.AdUnitState)
            .Append(", adNetwork:").Append(OrNull(adInfo?.AdNetwork, impressionData?.AdNetwork));
        if (error != null) text.Builder.Append(", error:").Append(error.Message);
        string line = text.Builder.ToString();
        Log.Verbose(LogID.MEDIATION, line);
        MediationProvider.CrashLog?.Invoke(line);
    }

    static string OrNull(string? first, string? second) =>
        !string.IsNullOrWhiteSpace(first) ? first : !string.IsNullOrWhiteSpace(second) ? second : "null";
}
