using Quorvik.Core.Logging;
using Quorvik.StandIns;

namespace Quorvik.Analytics.UA.Attribution;

/// <summary>Stores the id that the attribution service gives to this machine.</summary>
sealed class AttributionDeviceIdManager
{
    readonly AttributionUserProfile m_profile;

    public AttributionDeviceIdManager(IAttributionService service, AttributionUserProfile profile)
    {
        m_profile = profile;
        Log.Info(LogID.ATTRIBUTION, "Register the device-id handler");
        service.RegisterDeviceIdHandler(DeviceIdReceived, DidSetDeviceId);
    }

    public void DeviceIdReceived(string deviceId)
    {
        Log.Info(LogID.ATTRIBUTION, "DeviceIdReceived: {0}", deviceId);
        if (deviceId == m_profile.DeviceId) return;
        m_profile.DeviceId = deviceId;
        m_profile.SaveDeviceId();
    }

    public void DidSetDeviceId(string deviceId) => Log.Info(LogID.ATTRIBUTION, "DidSetDeviceId: {0}", deviceId);
}
