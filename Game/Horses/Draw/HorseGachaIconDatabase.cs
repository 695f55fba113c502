using Quorvik.Assets;
using Quorvik.Core.Logging;

/// <summary>The pictures of charm cards: a background for the type of effect, and an icon for what it affects.</summary>
sealed class HorseGachaIconDatabase
{
    const string Bundle = "skin.bundle";

    /// <summary>The value of a charm that removes something from the draw completely.</summary>
    const float Nothing = -1;

    readonly SpriteResourceField m_increaseCharmBacking = new(Bundle, "icon/charm-increase"),
        m_decreaseCharmBacking = new(Bundle, "icon/charm-decrease"), m_additionalCharmBacking = new(Bundle, "icon/charm-additional"),
        m_unlockCharmBacking = new(Bundle, "icon/charm-unlock"), m_blockCharmBacking = new(Bundle, "icon/charm-block"),
        m_extraHorseIcon = new(Bundle, "icon/extra-horse");

    /// <param name="firstData">Whether to use the first of the charm's two effects.</param>
    public SpriteResourceField? GetBackingSpriteForGachaModifier(GachaModifier modifier, bool firstData)
    {
        switch (modifier.ModifierType)
        {
            case GachaModifierType.PullFromGreyPercentage or GachaModifierType.PullFromBlonde: return m_unlockCharmBacking;
            case GachaModifierType.ExtraHorsePullCount: return m_additionalCharmBacking;
            case GachaModifierType.WeightProportionAdded:
                float value = firstData ? modifier.Data01 : modifier.Data02;
                return Blocks(value) ? m_blockCharmBacking : value < 0 ? m_decreaseCharmBacking : m_increaseCharmBacking;
            default:
                Log.Error(LogID.GACHA, "Can not get Backing Sprite for Gacha {0}", modifier);
                return null;
        }
    }

    public SpriteResourceField? GetTraitSpriteForGachaModifier(GachaModifier modifier, bool firstData)
    {
        var looks = HorseVisualSystem.Instance;
        switch (modifier.ModifierType)
        {
            case GachaModifierType.WeightProportionAdded:
                return (firstData ? modifier.Tags01 : modifier.Tags02) is [var first, ..]
                    ? looks.HorseVisualIconDatabase.GetHorseTagSpriteFromTagID(first) : null;
            case GachaModifierType.ExtraHorsePullCount: return m_extraHorseIcon;
            case GachaModifierType.PullFromGreyPercentage: return looks.HorseVisualIconDatabase.GetHorseTagSpriteFromTagID("GreyVisual");
            case GachaModifierType.PullFromBlonde: return looks.HorseVisualIconDatabase.GetHorseTagSpriteFromTagID("Blonde");
            default:
                Log.Error(LogID.GACHA, "Can not get Trait Sprite for Gacha {0}", modifier);
                return null;
        }
    }

    /// <summary>Whether a charm with this value removes the affected entries completely.</summary>
    public static bool Blocks(float value) =>
        MathF.Abs(value - Nothing) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(value), 1), 8 * float.Epsilon);
}
