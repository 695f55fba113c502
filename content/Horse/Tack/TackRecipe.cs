namespace Content;

/// <summary>Bakes everything that horses can wear. The assets are named by the IDs of the cosmetics.</summary>
sealed class TackRecipe() : ARecipe(Path.GetFileNameWithoutExtension(HorseTemplates.BundleName), Table)
{
    const string Table = $"tables/{nameof(HorseCosmeticDefTable)}.json";

    /// <summary>The available models for each slot, and the number of colours that they need.</summary>
    static readonly Dictionary<HorseCosmeticSlot, (string[] Models, int Colours)> s_models = new()
    {
        [HorseCosmeticSlot.Saddle] = (["Saddle"], 1), [HorseCosmeticSlot.Blanket] = (["Blanket"], 2),
        [HorseCosmeticSlot.Bridle] = (["Bridle"], 1),
        [HorseCosmeticSlot.BreastCollar] = (["BreastCollar", "HuntingCollar"], 1),
        [HorseCosmeticSlot.Boots] = (["Bandages", "LegBoots"], 1),
        [HorseCosmeticSlot.TailAccessory] = (["TailBow", "TailWinding"], 1), [HorseCosmeticSlot.TrailEffect] = (["Glow", "Sparkles"], 2),
        [HorseCosmeticSlot.Mane] = (Enum.GetNames<ManeStyle>(), 0), [HorseCosmeticSlot.Tail] = (Enum.GetNames<TailStyle>(), 0),
    };

    public override void Bake(BundleWriter into)
    {
        into.Needs.Add("horse");
        var table = (HorseCosmeticDefTable)BalancingFile.ReadTable(nameof(HorseCosmeticDefTable), Text(Table))!;
        foreach (var (i, piece) in table.Rows.Index())
        {
            var (models, colours) = s_models[piece.Slot];
            string row = $"row {i + 1} ({piece.CosmeticID})";
            if (!models.Contains(piece.Model)) Fault(Table, row, "model", $"a {piece.Slot} is one of {string.Join(", ", models)}");
            else if (piece.Colours.Count < colours) Fault(Table, row, "colours", $"it needs {colours}");
            else into.Add(piece.CosmeticID, Prefab.Named($"HorseCosmetic/{piece.CosmeticID}")!);
        }
    }
}
