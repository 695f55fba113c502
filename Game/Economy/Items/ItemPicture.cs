using Quorvik.UI;

/// <summary>The picture of an item; must be placed below an ItemComposite.</summary>
static class ItemPicture
{
    const float PartOfMat = 0.8f;

    public static Box Build(float size, Pin? pin = null) => new("Picture", pin ?? Pin.At(Align.Centre, size, size))
    {
        new LayoutElement { Preferred = new(size, size), Min = new(size, size) },
        new Image { KeepAspect = true, TakesPointers = false }, new SpriteAsyncImage().As(out var picture), new ItemIconUI(picture),
    };

    /// <summary>The picture on a background in the colour of the item's rarity.</summary>
    public static Box OnMat(float size, Pin? pin = null)
    {
        var mats = new Dictionary<Rarity, SceneObject>();
        for (var rarity = Rarity.Common; rarity < Rarity.Num; rarity++) mats[rarity] = Ui.Mat(rarity);
        return new("On mat", pin ?? Pin.At(Align.Centre, size, size))
        {
            new LayoutElement { Preferred = new(size, size), Min = new(size, size) },
            new RarityUI { RarityObjects = mats }.As(out var rarityUI), new ItemRarityUI(rarityUI), mats.Values,
            Build(size * PartOfMat, Pin.At(Align.Centre, size * PartOfMat, size * PartOfMat, 0, 3)),
        };
    }
}
