using Quorvik.Core.Logging;

namespace Quorvik.Advertising.Mediation;

public static class LogID
{
    public static readonly int MEDIATION = EngineLog.CreateCategory("Mediation", ColourEnum.Yellow, LogLevel.All);
}
