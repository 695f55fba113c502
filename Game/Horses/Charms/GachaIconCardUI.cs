using Quorvik.UI;

/// <summary>Shows one effect of a charm.</summary>
sealed class GachaIconCardUI : Component
{
    readonly SpriteAsyncImage m_backingImage = new(), m_traitImage = new();

    public static Box Build(Pin pin, out GachaIconCardUI card)
    {
        card = new();
        return new("Effect", pin)
        {
            card,
            new Box("Backing") { new Image { KeepAspect = true, TakesPointers = false }, card.m_backingImage },
            new Box("Picture", Pin.Fill(new(pin.Size.X * 0.16f, pin.Size.X * 0.1f, pin.Size.X * 0.16f, pin.Size.X * 0.22f)))
            {
                new Image { KeepAspect = true, TakesPointers = false }, card.m_traitImage,
            },
        };
    }

    public void Show(GachaModifier modifier, bool firstData)
    {
        var pictures = HorseGachaManager.Instance.GachaIconDatabase;
        Load(m_backingImage, pictures.GetBackingSpriteForGachaModifier(modifier, firstData));
        Load(m_traitImage, pictures.GetTraitSpriteForGachaModifier(modifier, firstData));
    }

    static void Load(SpriteAsyncImage image, Quorvik.Assets.SpriteResourceField? sprite)
    {
        if (sprite != null) image.LoadSprite(sprite, AAsyncImageFadeMode.NoFade, AAsyncImageFadeType.OnlyFadeIn);
    }
}
