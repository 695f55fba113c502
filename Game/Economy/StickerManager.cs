using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Draws the stickers for photographs that horses bring as their bond grows.</summary>
sealed class StickerManager : SimpleSingleton<StickerManager>, ISingletonInitialiser<BalancingManager>
{
    /// <summary>The one that came last since the start of the game.</summary>
    public StickerDef? RecentlyGainedSticker { get; private set; }

    static StickerModel Model => GameState.Instance.Stickers;

    public Task<bool> Initialise(BalancingManager balancing) => Task.FromResult(true);

    /// <summary>All stickers that may still come, and how often.</summary>
    public List<(StickerDef Sticker, float Weight)> GetWeightsAtBondLevel(int bondLevel, IReadOnlyCollection<string> ignoreList)
    {
        int index = Math.Clamp(bondLevel, 1, BalancingManager.Get<BondLevelDefTable>().GetMaxLevel()) - 1;
        var weights = new List<(StickerDef, float)>();
        foreach (var sticker in BalancingManager.Get<StickerDefTable>().Rows)
        {
            if (ignoreList.Contains(sticker.StickerID)) continue;
            if (BalancingManager.Get<ItemTable>().Get(sticker.ItemID) is { } item && !Inventory.Instance.IsFull(item))
                weights.Add((sticker, sticker.Weights[index]));
        }
        return weights;
    }

    /// <summary>Gives nothing yet. The last one of each rarity doesn't come twice in a row; null when there is none left.</summary>
    public StickerDef? PullStickerGatcha(PlayerHorseModel horse)
    {
        var stickers = GetWeightsAtBondLevel(horse.BondLevel, [.. Model.LastPulledStickers.Values]);
        int index = Utils.GetRandomWeightedIndex([.. stickers.Select(one => one.Weight)], out _);
        return index < 0 ? null : stickers[index].Sticker;
    }

    /// <summary>Whoever gave the player a sticker tells it here.</summary>
    public void SetRecentlyGrantedSticker(StickerDef sticker)
    {
        RecentlyGainedSticker = sticker;
        if (BalancingManager.Get<ItemTable>().Get(sticker.ItemID) is not { } item) return;
        if (BalancingManager.Get<StickerDefTable>().GetStickersForRarityCount(item.Rarity) > 1)
            Model.UpdateLastPulledSticker(sticker.StickerID, item.Rarity);
    }

    public bool AnyUnseenNewStickers() => BalancingManager.Get<StickerDefTable>().Rows
        .Any(sticker => Inventory.Instance.GetItemCount(sticker.ItemID) > 0 && !Model.HasSeenSticker(sticker.StickerID));
}
