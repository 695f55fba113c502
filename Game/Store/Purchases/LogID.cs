using Quorvik.Core.Logging;

namespace Hx.Store;

static class LogID
{
    static readonly Colour s_colour = new(0, 0.5f, 1);

    public static readonly int
        STORE = EngineLog.CreateCategory("Hx_Store", s_colour), PURCHASE_FLOW = EngineLog.CreateCategory("Hx_PurchaseFlow", s_colour);
}
