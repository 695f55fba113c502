using Quorvik.Core.Logging;

namespace Quorvik.Store.Purchasing;

static class LogID
{
    public static readonly int IAP_MANAGER = EngineLog.CreateCategory("IAPManager");
}
