namespace Quorvik.CloudSave;

/// <summary>Writes to the log of the cloud save, with the time.</summary>
public static class CloudSaveLog
{
    public static void Log(string message, params object?[] values) =>
        Core.Logging.Log.Info(LogID.CLOUD_SAVE, "[CLOUD]: {0:F4} - {1}", Clock.Now, string.Format(null, message, values));
}
