using Quorvik.Core.Logging;

namespace Quorvik.CloudSave;

public static class LogID
{
    public static readonly int CLOUD_SAVE = EngineLog.CreateCategory("CloudSave", new Colour(0, 0.5f, 1));
}
