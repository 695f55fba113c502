using Quorvik.Assets;
using Quorvik.Core.Logging;

/// <summary>Icons of the traits, and backgrounds that show the rarity by shape and colour.</summary>
sealed class HorseTraitsIconDatabase
{
    readonly SpriteResourceField m_signatureBackground = Picture("trait-ground/signature");
    readonly Dictionary<Rarity, SpriteResourceField> m_backgrounds = [];
    readonly Dictionary<string, SpriteResourceField> m_traitIcons = [];

    public HorseTraitsIconDatabase()
    {
        for (var rarity = Rarity.Common; rarity <= Rarity.Legendary; rarity++)
            m_backgrounds[rarity] = Picture($"trait-ground/{rarity.ToString().ToLowerInvariant()}");
        m_backgrounds[Rarity.Default] = m_backgrounds[Rarity.Common];
        foreach (var trait in BalancingManager.Get<HorseTraitTable>().Rows) m_traitIcons[trait.TraitID] = Picture($"trait/{trait.TraitID}");
    }

    /// <summary>Returns null and logs an error for an unknown trait.</summary>
    public SpriteResourceField? GetTraitIcon(string traitID)
    {
        if (m_traitIcons.TryGetValue(traitID, out var icon)) return icon;
        Log.Error(LogID.TRAITS, "Couldn't find Trait icon for: {0} in HorseTraitsIconDatabase", traitID);
        return null;
    }

    public SpriteResourceField? GetBackground(bool isSignature, Rarity rarity)
    {
        if (isSignature) return m_signatureBackground;
        if (m_backgrounds.TryGetValue(rarity, out var background)) return background;
        Log.Error(LogID.TRAITS, "Couldn't find Trait icon background for Rarity: {0} in HorseTraitsIconDatabase", rarity);
        return null;
    }

    static SpriteResourceField Picture(string name) => new(BondingVisualDatabase.BUNDLE, name);
}
