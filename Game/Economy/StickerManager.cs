using Quorvik.Core;

/// <summary>Will know the stickers for photos.</summary>
sealed class StickerManager : SimpleSingleton<StickerManager>, ISingletonInitialiser<BalancingManager>
{
    public Task<bool> Initialise(BalancingManager balancing) => Task.FromResult(true);
}
