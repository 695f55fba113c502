using Quorvik.Core;

/// <summary>Will trade one thing for another.</summary>
sealed class TradingManager : SceneSingleton<TradingManager>, ISingletonInitialiser<BalancingManager>
{
    /// <summary>Given what came out of it, and how much of each.</summary>
    public event Action<TradeDef, IReadOnlyDictionary<string, int>>? OnTradeExecuted;

    public void TellExecuted(TradeDef trade, IReadOnlyDictionary<string, int> outputItems) => OnTradeExecuted?.Invoke(trade, outputItems);

    public Task<bool> Initialise(BalancingManager balancing) => Task.FromResult(true);

    public bool TradingUnlocked => true;
    public int GetTradingUnlockPlayerLevel() => 1;

    /// <summary>Will tell which remedies for horses in care the player can make.</summary>
    public List<string> GetItemIDsOfOwnedRehabItemTradeDefs() => [];
    /// <summary>Will tell from which level on one can make some.</summary>
    public int GetRehabItemUnlockPlayerLevel() => 1;

    public enum TradingFunnelSteps { None, TradingUnlock, TradingButton_Badged }

    public void SendTradingFunnelEvent(TradingFunnelSteps step) { }
}
