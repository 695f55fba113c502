using Quorvik.UI;

/// <summary>An icon of what a charm affects, in the colour of its effect.</summary>
sealed class GachaModifierTraitIconUI : Component
{
    public const string UNLOCK_GACHA_BACKING_COLOUR = "GachaUnlockBacking", ADDITIONAL_GACHA_BACKING_COLOUR = "GachaAdditionalBacking",
        BLOCK_GACHA_BACKING_COLOUR = "GachaBlockBacking", DECREASE_GACHA_BACKING_COLOUR = "GachaDecreaseBacking",
        INCREASE_GACHA_BACKING_COLOUR = "GachaIncreaseBacking";

    readonly MasterColourUIGraphic m_backing = new();
    readonly SpriteAsyncImage m_icon = new();

    public static Box Build(float size, out GachaModifierTraitIconUI icon)
    {
        icon = new();
        return new("Touched", Pin.At(Align.Centre, size, size))
        {
            icon,
            new Box("Backing") { new Image { Sprite = Skin.SurfaceSprite("disc", "white"), TakesPointers = false }, icon.m_backing },
            new Box("Picture", Pin.Fill(size * 0.12f)) { new Image { KeepAspect = true, TakesPointers = false }, icon.m_icon },
        };
    }

    public void Show(GachaModifier modifier, bool firstData)
    {
        m_backing.SetColour(BackingOf(modifier, firstData), 1);
        if (HorseGachaManager.Instance.GachaIconDatabase.GetTraitSpriteForGachaModifier(modifier, firstData) is { } sprite)
            m_icon.LoadSprite(sprite, AAsyncImageFadeMode.NoFade, AAsyncImageFadeType.OnlyFadeIn);
    }

    static string BackingOf(GachaModifier modifier, bool firstData)
    {
        switch (modifier.ModifierType)
        {
            case GachaModifierType.PullFromBlonde or GachaModifierType.PullFromGreyPercentage: return UNLOCK_GACHA_BACKING_COLOUR;
            case GachaModifierType.ExtraHorsePullCount: return ADDITIONAL_GACHA_BACKING_COLOUR;
            case GachaModifierType.WeightProportionAdded:
                float value = firstData ? modifier.Data01 : modifier.Data02;
                return HorseGachaIconDatabase.Blocks(value) ? BLOCK_GACHA_BACKING_COLOUR
                    : value < 0 ? DECREASE_GACHA_BACKING_COLOUR : INCREASE_GACHA_BACKING_COLOUR;
            default: return "";
        }
    }
}
