using Quorvik.Core;

/// <summary>Will trade one thing for another.</summary>
sealed class TradingManager : SceneSingleton<TradingManager>, ISingletonInitialiser<BalancingManager>
{
    public Task<bool> Initialise(BalancingManager balancing) => Task.FromResult(true);

    public bool TradingUnlocked => true;
    public int GetTradingUnlockPlayerLevel() => 1;

    public enum TradingFunnelSteps { None, TradingUnlock, TradingButton_Badged }

    public void SendTradingFunnelEvent(TradingFunnelSteps step) { }
}
