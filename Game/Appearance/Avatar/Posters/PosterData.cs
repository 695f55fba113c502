using Game;
using Quorvik.Graphics;

/// <summary>A staged picture: a rider and up to two horses, posed together in a place.</summary>
sealed class PosterData : IPortraitVisualData<PosterData, PosterDataHash>
{
    readonly PosterDataHash m_hash;

    /// <param name="presetID">Tells pictures apart; the preset is the row of that name.</param>
    /// <param name="overrideEnvironmentSet">Another place than that of the preset.</param>
    public PosterData(string presetID, PosterSetPreset? preset, IAvatarVisuals? overrideAvatarVisual = null,
        HorseModel? overridePrimaryHorseModel = null, HorseModel? overrideSecondaryHorseModel = null, string? overrideEnvironmentSet = null,
        bool useMannequins = false)
    {
        // The picture is taken later, and must show what was asked for.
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
    /// <summary>In the order in which they are asked for.</summary>
    public int CompareTo(PosterData other) => 0;
}

/// <summary>Equal when two posters show the same. Names play no part. It keeps records that nobody changes any more.</summary>
readonly record struct PosterDataHash(string PresetID, IAvatarVisuals? OverrideAvatar, HorseModel? OverridePrimaryHorse,
    HorseModel? OverrideSecondaryHorse, string? OverrideEnvironment, bool UseMannequins)
{
    public bool Equals(PosterDataHash other) =>
        (PresetID, OverrideEnvironment, UseMannequins) == (other.PresetID, other.OverrideEnvironment, other.UseMannequins)
        && LookEqual(OverridePrimaryHorse, other.OverridePrimaryHorse) && LookEqual(OverrideSecondaryHorse, other.OverrideSecondaryHorse)
        && CosmeticEquals(OverrideAvatar?.EquippedCosmetics, other.OverrideAvatar?.EquippedCosmetics);

    public override int GetHashCode() => HashCode.Combine(PresetID, OverridePrimaryHorse?.ID, OverrideEnvironment, UseMannequins);

    /// <summary>The same things in the same places; nobody wears the same as nobody.</summary>
    public static bool CosmeticEquals<TSlot>(IReadOnlyDictionary<TSlot, string>? a, IReadOnlyDictionary<TSlot, string>? b)
        where TSlot : struct, Enum => a == null || b == null ? a == b : LookKey.Of(a) == LookKey.Of(b);

    static bool LookEqual(HorseModel? a, HorseModel? b) =>
        (a == null || b == null) ? a == b : LookKey.Who(a) == LookKey.Who(b) && CosmeticEquals(a.EquippedCosmetics, b.EquippedCosmetics);
}
