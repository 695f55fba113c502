using Quorvik.Platform;

namespace Quorvik.Advertising.Mediation;

/// <summary>Reaches a switch that only one of the advertisers has.</summary>
static class CreativeDebuggerBridge
{
    public static void EnableCreativeDebugger(IAdNetwork network, bool enable) => network.HasCreativeDebugger = enable;
}
