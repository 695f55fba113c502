using Quorvik.UI;

/// <summary>Builds the picture of an entry for use below a CollectibleComposite.</summary>
static class CollectiblePicture
{
    const float PartOfMat = 0.9f, PartOfGround = 0.66f;

    public static Box Build(float size, Pin? pin = null)
    {
        var mats = new Dictionary<Rarity, SceneObject> { [Rarity.Default] = new Box("Mat") { Skin.Surface("mat", "commonMat") } };
        for (var rarity = Rarity.Common; rarity < Rarity.Num; rarity++) mats[rarity] = Ui.Mat(rarity);
        Box cosmetic = new("Worn") { new CollectibleCosmeticComposite(), new CosmeticRarityUI { RarityObjects = mats }, mats.Values },
            coat = new("Coat") { Skin.Surface("mat", "straw") },
                trait = new("Trait") { Plain(), new SpriteAsyncImage().As(out var ground) };
        Box icon = new("Icon", Centred(size * PartOfMat)) { Plain(), new SpriteAsyncImage().As(out var whole) },
            onGround = new("Sign", Centred(size * PartOfGround)) { Plain(), new SpriteAsyncImage().As(out var small) },
            none = new("None", Centred(size / 2)) { Skin.Picture(Skin.Icon("help"), Colour.White with { A = 0.35f }) };
        return new("Picture", pin ?? Pin.At(Align.Centre, size, size))
        {
            new LayoutElement { Preferred = new(size, size), Min = new(size, size) }, cosmetic, coat, trait,
            new Box("Whole") { new CollectibleIconComponent(whole, null, none), icon, none }.As(out var ofLooks),
            new Box("On ground") { new CollectibleIconComponent(small, ground, null), onGround }.As(out var ofTrait),
            new CollectibleSetActiveForTypeMultipleComponent((CollectibleType.Wearables, [cosmetic, ofLooks]),
                (CollectibleType.HorseGenetics & ~CollectibleType.Trait, [coat, ofLooks]), (CollectibleType.Trait, [trait, ofTrait])),
        };
    }

    static Pin Centred(float size) => Pin.At(Align.Centre, size, size, 0, 2);
    static Image Plain() => new() { KeepAspect = true, TakesPointers = false };
}
