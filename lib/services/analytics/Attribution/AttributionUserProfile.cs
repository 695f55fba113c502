using Quorvik.Core;
using Quorvik.Core.KVS;
using Quorvik.Core.Logging;

namespace Quorvik.Analytics.UA.Attribution;

/// <summary>What the attribution service has reported about the player; stored in the save.</summary>
public sealed class AttributionUserProfile
{
    public const string DEVICE_ID_SAVE_KEY = "attribution:deviceid", AD_SAVE_KEY = "attribution:ad";

    static readonly string[] s_stored = [AttributionData.MediaSourceKey, AttributionData.AdCampaignKey, AttributionData.PublisherKey];

    public string DeviceId { get; set; } = "";
    public AttributionData AttributionData { get; } = [];

    public void LoadDeviceId()
    {
        if (!string.IsNullOrWhiteSpace(DeviceId)) return;
        DeviceId = DefaultSave.Instance.GetString(DEVICE_ID_SAVE_KEY, "") ?? "";
        Log.Info(LogID.ATTRIBUTION, "Loaded DeviceId - {0}", DeviceId);
    }

    public void SaveDeviceId()
    {
        DefaultSave.Instance.SetString(DEVICE_ID_SAVE_KEY, DeviceId);
        DefaultSave.Instance.SaveAsync().Forget();
        Log.Info(LogID.ATTRIBUTION, "Saved DeviceId - {0}", DeviceId);
    }

    public bool TryLoadAttributionData()
    {
        string? text = DefaultSave.Instance.GetString(AD_SAVE_KEY);
        if (JSON.Deserialise(text) is not Dictionary<string, object?> stored)
        {
            AttributionLog.Info("No AttributionData to load");
            return false;
        }
        foreach (string key in s_stored)
            if (stored.GetValueOrDefault(key) is string value) AttributionData[key] = value;
        AttributionLog.Info($"Loaded AttributionData - {text}");
        return true;
    }

    public void SaveAttributionData()
    {
        string text = JSON.Serialise(AttributionData);
        DefaultSave.Instance.SetString(AD_SAVE_KEY, text);
        DefaultSave.Instance.SaveAsync().Forget();
        AttributionLog.Info($"Saved AttributionData - {text}");
    }
}
