/// <summary>
/// Gives the player of the practice game some stickers: three of one kind and a few others, of which the last is marked as new.
/// </summary>
static class PracticeStickers
{
    static readonly string[] s_others = ["apple", "clover", "cloud", "rabbit", "fox"];

    [Practice]
    static void SetUp(GameState game)
    {
        var stickers = BalancingManager.Get<StickerDefTable>();
        Give("horseshoe", 3);
        foreach (string id in s_others) Give(id, 1);
        foreach (string id in (ReadOnlySpan<string>)["horseshoe", .. s_others[..^1]]) game.Stickers.AddSeenSticker(id);

        void Give(string id, int count) => game.Inventory.SetItemCount(stickers.Get(id)!.ItemID, count);
    }
}
