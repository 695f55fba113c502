using Quorvik.Core;

/// <summary>Will keep the wardrobe's level.</summary>
sealed class ClosetXPManager : SimpleSingleton<ClosetXPManager>, ISingletonInitialiser<GameSaveManager>
{
    public Task<bool> Initialise(GameSaveManager save) => Task.FromResult(true);

    /// <param name="purchasedItemID">The piece that brought it, if any.</param>
    /// <param name="qemInfoOverride">The reason, when it is not the piece.</param>
    public void IncrementXP(int xp, string purchasedItemID, HxAnalytics.QemInfo? qemInfoOverride = null) { }
}
