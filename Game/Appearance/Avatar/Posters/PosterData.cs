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
        m_hash = new(presetID, overrideAvatarVisual != null ? LookKey.Of(overrideAvatarVisual.EquippedCosmetics) : null,
            overridePrimaryHorseModel != null ? LookKey.Of(overridePrimaryHorseModel) : null,
            overrideSecondaryHorseModel != null ? LookKey.Of(overrideSecondaryHorseModel) : null, overrideEnvironmentSet, useMannequins);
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

/// <summary>Equal when two posters show the same. Names and coats play no part.</summary>
readonly record struct PosterDataHash(string PresetID, string? OverrideAvatar, string? OverridePrimaryHorse, string? OverrideSecondaryHorse,
    string? OverrideEnvironment, bool UseMannequins);
