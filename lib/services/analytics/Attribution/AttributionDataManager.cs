using System.Globalization;
using Quorvik.Core.Logging;
using Quorvik.StandIns;

namespace Quorvik.Analytics.UA.Attribution;

/// <summary>Stores what the attribution service reports about how the player found the game, under our own names.</summary>
sealed class AttributionDataManager
{
    readonly Dictionary<string, string> m_attributionToQuorvikFieldMappings = new()
    {
        ["network"] = AttributionData.MediaSourceKey, ["campaign_name"] = AttributionData.AdCampaignKey,
    };

    readonly AttributionUserProfile m_profile;

    public AttributionDataManager(IAttributionService service, AttributionUserProfile profile)
    {
        m_profile = profile;
        Log.Info(LogID.ATTRIBUTION, "Register the attribution callback");
        service.RegisterAttributionCallback(OnDeviceAttributionCallback);
    }

    public bool HasData { get; private set; }

    public void OnDeviceAttributionCallback(IReadOnlyDictionary<string, object?> attributionInfo)
    {
        Log.Info(LogID.ATTRIBUTION, "Attribution callback with {0} entries", attributionInfo.Count);
        m_profile.AttributionData.Clear();
        m_profile.AttributionData[AttributionData.MediaSourceKey] = AttributionData.UNKNOWN;
        foreach (var (field, value) in attributionInfo)
            if (value != null && m_attributionToQuorvikFieldMappings.TryGetValue(field, out string? key))
                m_profile.AttributionData[key] = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
        HasData = true;
        m_profile.SaveAttributionData();
    }

    /// <summary>
    /// Called if the service reports nothing in time: the player then counts as having found the game without an advertisement.
    /// </summary>
    public void CreateDefaultAttributionData()
    {
        AttributionLog.Info("CreateDefaultAttributionData");
        m_profile.AttributionData.Clear();
        m_profile.AttributionData[AttributionData.MediaSourceKey] = AttributionData.ORGANIC;
        HasData = true;
        m_profile.SaveAttributionData();
    }
}
