using Quorvik.UI;

/// <summary>Builds the picture of a piece on the background of its rarity.</summary>
static class CosmeticPicture
{
    const float PartOfMat = 0.92f;

    /// <summary>For cards: shows the piece that a composite above it receives.</summary>
    public static Box Build(float size)
    {
        var mats = new Dictionary<Rarity, SceneObject> { [Rarity.Default] = new Box("Mat") { Skin.Surface("mat", "commonMat") } };
        for (var rarity = Rarity.Common; rarity < Rarity.Num; rarity++) mats[rarity] = Ui.Mat(rarity);
        var icon = new Box("Icon", Pin.At(Align.Centre, size * PartOfMat, size * PartOfMat, 0, 2))
        {
            Skin.Picture(Skin.Icon("hanger")), new SpriteAsyncImage().As(out var picture),
        };
        var none = new Box("None", Pin.At(Align.Centre, size / 2, size / 2, 0, 2))
        {
            Skin.Picture(Skin.Icon("hanger"), Colour.White with { A = 0.35f }),
        };
        return new("Picture", Pin.At(Align.Centre, size, size))
        {
            new LayoutElement { Preferred = new(size, size), Min = new(size, size) },
            new CosmeticRarityUI { RarityObjects = mats }, mats.Values, new CosmeticIconUI(picture, icon, none), icon, none,
        };
    }

    public static Box Of(ICosmeticDef cosmetic, float size)
    {
        var box = Build(size);
        foreach (var part in box)
            if (part is IInformationView<ICosmeticDef?> view) view.Show(cosmetic);
        return box;
    }
}
