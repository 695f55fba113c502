using Quorvik.UI;

/// <summary>Shows the icon of a trait on a background for its rarity.</summary>
sealed class HorseTraitIconUI(SpriteAsyncImage? background, SpriteAsyncImage? icon) : Component,
    IInformationView<HorseModel.HorseTraitState>
{
    /// <summary>The size of the icon in relation to the background.</summary>
    const float Share = 0.7f;

    public static Box Build(float size)
    {
        SpriteAsyncImage ground = new(), picture = new();
        return new("Trait icon")
        {
            new LayoutElement { Min = new(size), Preferred = new(size), Flexible = Vector2.Zero },
            new Box("Ground") { new Image { KeepAspect = true, TakesPointers = false }, ground },
            new Box("Picture", Pin.Fill(size * (1 - Share) / 2)) { new Image { KeepAspect = true, TakesPointers = false }, picture },
            new HorseTraitIconUI(ground, picture),
        };
    }

    public void Show(HorseModel.HorseTraitState trait) => Show(trait.TraitID, trait.SignatureTrait, trait.TraitRarity);

    public void Show(string traitID, bool isSignature, Rarity rarity)
    {
        var pictures = HorseTraitsManager.Instance.IconDatabase;
        background?.LoadSprite(pictures.GetBackground(isSignature, rarity), fadeType: AAsyncImageFadeType.OnlyFadeIn);
        icon?.LoadSprite(pictures.GetTraitIcon(traitID), fadeType: AAsyncImageFadeType.OnlyFadeIn);
    }
}
