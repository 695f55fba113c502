using Quorvik.StandIns;

namespace Quorvik.Advertising.Mediation;

/// <summary>Sets the debug switch that only one of the advertisers offers.</summary>
static class CreativeDebuggerBridge
{
    public static void EnableCreativeDebugger(IAdNetwork network, bool enable) => network.HasCreativeDebugger = enable;
}
