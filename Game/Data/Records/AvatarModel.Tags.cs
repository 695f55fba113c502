partial class AvatarModel
{
    /// <summary>The tags of all worn cosmetics, without duplicates.</summary>
    public HashSet<string> GetAllTagsFromEquippedCosmetics()
    {
        var (table, tags) = (BalancingManager.Get<AvatarCosmeticDefTable>(), new HashSet<string>());
        foreach (string id in Visuals.EquippedCosmetics.Values)
            if (id.Length > 0) tags.UnionWith(table.Get(id)?.Tags ?? []);
        return tags;
    }
}
