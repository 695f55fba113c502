using Quorvik.Graphics;

/// <summary>Describes a poster: a rider and up to two horses, posed together in a scene.</summary>
sealed class PosterData : IPortraitVisualData<PosterData, PosterDataHash>
{
    readonly PosterDataHash m_hash;

    /// <param name="presetID">Identifies the poster in the cache; the preset is the row with this name.</param>
    /// <param name="overrideEnvironmentSet">Replaces the scene of the preset.</param>
    public PosterData(string presetID, PosterSetPreset? preset, IAvatarVisuals? overrideAvatarVisual = null,
        HorseModel? overridePrimaryHorseModel = null, HorseModel? overrideSecondaryHorseModel = null, string? overrideEnvironmentSet = null,
        bool useMannequins = false)
    {
        // The picture is taken later, so the data are copied as they are now.
        (Preset, OverrideAvatarVisual) = (preset, overrideAvatarVisual != null ? new AvatarVisualsModelPreset(overrideAvatarVisual) : null);
        OverridePrimaryHorseModel = overridePrimaryHorseModel?.Pictured();
        OverrideSecondaryHorseModel = overrideSecondaryHorseModel?.Pictured();
        (OverrideEnvironmentSet, UseMannequins) = (overrideEnvironmentSet, useMannequins);
        m_hash = new(presetID, OverrideAvatarVisual, OverridePrimaryHorseModel, OverrideSecondaryHorseModel, overrideEnvironmentSet,
            useMannequins);
    }

    public PosterData(string presetID, PosterSetPreset? preset, AvatarModel? overrideAvatar, HorseModel? overridePrimaryHorseModel = null,
        HorseModel? overrideSecondaryHorseModel = null, string? overrideEnvironmentSet = null, bool useMannequins = false)
        : this(presetID, preset, overrideAvatar?.Visuals, overridePrimaryHorseModel, overrideSecondaryHorseModel, overrideEnvironmentSet,
            useMannequins) { }

    public PosterSetPreset? Preset { get; }
    public IAvatarVisuals? OverrideAvatarVisual { get; }
    public HorseModel? OverridePrimaryHorseModel { get; }
    public HorseModel? OverrideSecondaryHorseModel { get; }
    public string? OverrideEnvironmentSet { get; }
    public bool UseMannequins { get; }

    public PosterDataHash GetHash() => m_hash;
    /// <summary>Posters are rendered in the order in which they are requested.</summary>
    public int CompareTo(PosterData other) => 0;
}

/// <summary>Equal for two posters that look the same, whatever the names are. The records in it are copies that never change.</summary>
readonly record struct PosterDataHash(string PresetID, IAvatarVisuals? OverrideAvatar, HorseModel? OverridePrimaryHorse,
    HorseModel? OverrideSecondaryHorse, string? OverrideEnvironment, bool UseMannequins)
{
    public bool Equals(PosterDataHash other) =>
        (PresetID, OverrideEnvironment, UseMannequins) == (other.PresetID, other.OverrideEnvironment, other.UseMannequins)
        && LookEqual(OverridePrimaryHorse, other.OverridePrimaryHorse) && LookEqual(OverrideSecondaryHorse, other.OverrideSecondaryHorse)
        && CosmeticEquals(OverrideAvatar?.EquippedCosmetics, other.OverrideAvatar?.EquippedCosmetics);

    public override int GetHashCode() => HashCode.Combine(PresetID, OverridePrimaryHorse?.ID, OverrideEnvironment, UseMannequins);

    /// <summary>
    /// Compares two sets of cosmetics by slot; two nulls are equal. An empty slot is different from one that isn't in the set.
    /// </summary>
    public static bool CosmeticEquals<TSlot>(IReadOnlyDictionary<TSlot, string>? a, IReadOnlyDictionary<TSlot, string>? b)
        where TSlot : struct, Enum
    {
        if (a == null || b == null) return a == b;
        if (a.Count != b.Count) return false;
        foreach (var (slot, cosmetic) in a)
            if (b.GetValueOrDefault(slot) != cosmetic) return false;
        return true;
    }

    static bool LookEqual(HorseModel? a, HorseModel? b) =>
        a == null || b == null ? a == b
            : LookKey.IdentityOf(a) == LookKey.IdentityOf(b) && CosmeticEquals(a.EquippedCosmetics, b.EquippedCosmetics);
}
