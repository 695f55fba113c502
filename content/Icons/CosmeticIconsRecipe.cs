namespace Content;

/// <summary>
/// Bakes a small picture of everything that people and horses can wear. The assets are named by the IDs of the cosmetics; new rows of the
/// tables get pictures automatically.
/// </summary>
sealed class CosmeticIconsRecipe() : ARecipe(CosmeticIcons.Bundle, Clothes, Tack)
{
    const string Clothes = $"tables/{nameof(AvatarCosmeticDefTable)}.json", Tack = $"tables/{nameof(HorseCosmeticDefTable)}.json";

    public override IReadOnlyList<string> BuildsOn { get; } = [.. RiderBundles.All, "horse"];

    public override void Bake(BundleWriter into)
    {
        using var baked = new BakedAssets(BuildsOn.Select(PathOf));
        var (people, horses) = (new PersonIcons(baked), new TackIcons(baked));
        Paint<AvatarCosmeticDef>(into, Clothes, people.Paint);
        Paint<HorseCosmeticDef>(into, Tack, horses.Paint);
    }

    void Paint<T>(BundleWriter into, string table, Func<T, Picture> paint) where T : ICosmeticDef =>
        Parallel.ForEach((T[])BalancingFile.Read(Text(table), typeof(T)), (piece, _, row) =>
        {
            try
            {
                var texture = paint(piece).ToTexture();
                texture.Name = $"{piece.CosmeticID}/Picture";
                texture.Wrap = Wrap.Clamp;
                into.Add(texture.Name, texture);
                into.Add(piece.CosmeticID, new Sprite { Texture = texture });
            }
            catch (KeyNotFoundException error)
            {
                Fault(table, $"row {row + 1} ({piece.CosmeticID})", "model", $"it can't be painted. {error.Message}");
            }
        });
}
