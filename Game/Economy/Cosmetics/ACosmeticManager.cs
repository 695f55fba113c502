using Quorvik.Assets;
using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>What both wardrobes have in common: all pieces, and whether the player owns them.</summary>
abstract class ACosmeticManager<TManager, TDef, TSlot> : SceneSingleton<TManager>, ISingletonInitialiser<BalancingManager>
    where TManager : ACosmeticManager<TManager, TDef, TSlot>
    where TDef : class, ICosmeticDef
    where TSlot : struct, Enum
{
    readonly Dictionary<TSlot, List<string>> m_npcCosmeticOptions = [];
    AssetBundlePreloadScope? m_iconBundle;

    /// <summary>Also gives pieces that are not in the game yet; for developers.</summary>
    public static bool DebugShowHiddenCosmetics { get; set; }

    /// <summary>What strangers may wear.</summary>
    protected IReadOnlyDictionary<TSlot, List<string>> NPCCosmeticOptions => m_npcCosmeticOptions;
    protected abstract ACosmeticTable<TDef> Table { get; }

    public Task<bool> Initialise(BalancingManager balancing)
    {
        Log.Info(LogID.BOOT, "Initialise {0} finished", typeof(TManager).Name);
        m_npcCosmeticOptions.Clear();
        foreach (var cosmetic in GetAllCosmeticDefs())
        {
            if (cosmetic.UnlockSource == UnlockSource.Story) continue;
            var slot = cosmetic.GetSlot<TSlot>();
            if (!m_npcCosmeticOptions.TryGetValue(slot, out var options)) m_npcCosmeticOptions[slot] = options = [];
            options.Add(cosmetic.CosmeticID);
        }
        return Task.FromResult(true);
    }

    /// <summary>Keeps their bundle open as long as the manager lives.</summary>
    protected async Task LoadIcons(AIconDatabase icons)
    {
        m_iconBundle?.UnloadAssetBundles();
        m_iconBundle = new(typeof(TManager).Name);
        m_iconBundle.AddAssetBundle(CosmeticIcons.Bundle);
        await m_iconBundle.LoadAssetBundles();
        CosmeticIcons.Fill(icons, Table.Rows);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        m_iconBundle?.UnloadAssetBundles();
    }

    public TDef? GetCosmeticDef(string? cosmeticID) => Table.Get(cosmeticID);
    /// <summary>Null for things that nobody can wear.</summary>
    public TDef? GetCosmeticDefForItem(string itemID) => Table.GetCosmeticDefForItem(itemID);
    public IReadOnlyList<TDef> GetAllCosmeticDefs() => [.. Table.Rows.Where(cosmetic => !cosmetic.HideInGame || DebugShowHiddenCosmetics)];
    /// <summary>At exactly this level.</summary>
    public List<TDef> GetUnlockedCosmeticsAtLevel(int level) =>
        [.. GetAllCosmeticDefs().Where(cosmetic => cosmetic.PlayerUnlockLevel == level)];
    public bool PlayerOwnsCosmetic(TDef? cosmetic) => cosmetic != null && Inventory.Instance.HasItemCount(cosmetic.ItemID, 1);
    public bool PlayerOwnsCosmetic(string cosmeticID) => PlayerOwnsCosmetic(GetCosmeticDef(cosmeticID));

    /// <summary>The piece, if the player may put it on.</summary>
    protected TDef? FindToEquip(string cosmeticID, bool isForAll)
    {
        if (GetCosmeticDef(cosmeticID) is not { } cosmetic) return null;
        if (isForAll || PlayerOwnsCosmetic(cosmetic)) return cosmetic;
        Log.Error(LogID.COSMETICS, "Trying to equip cosmetic the player doesn't own. CosmeticID: {0}, ItemID: {1}",
            cosmeticID, cosmetic.ItemID);
        return null;
    }

    /// <summary>What statistics call a piece; null for one that is no longer in the tables.</summary>
    protected string? GetQemString(string cosmeticID) =>
        Table.TryGet(cosmeticID, out var cosmetic) ? HxQemTracking.GetItemQemString(cosmetic.ItemID) : null;
}
