using Quorvik.UI;

/// <summary>Shows a poster with an example rider and horse on the card of a competition.</summary>
sealed class DressUpCompCardPosterUI(PosterUI posterUI) : Component, IInformationView<DressUpCompManager.CurrentDressUpComp>
{
    /// <summary>Replaces the scene of the poster; empty for the original one.</summary>
    public string BackgroundOverride { get; init; } = "";

    public void Show(DressUpCompManager.CurrentDressUpComp comp)
    {
        if (Picture(comp, BackgroundOverride) is { } picture) posterUI.Show(picture);
    }

    /// <summary>Null if the competition has no poster.</summary>
    static PosterData? Picture(DressUpCompManager.CurrentDressUpComp comp, string surroundings)
    {
        string id = DressUpCompManager.Instance.GetCardPosterID(comp.CompDef.ID);
        if (id.Length == 0) return null;
        var preset = PosterGenerator.Instance.VisualDatabase.GetPosterSetPreset(id);
        return new(id, preset, Dressed(preset, comp.AvatarCosmeticOverrides),
            overrideEnvironmentSet: comp.IsSubComp ? ShowPosters.Members : surroundings);
    }

    /// <summary>The clothes of the poster, with some replaced.</summary>
    static AvatarVisualsModelPreset? Dressed(PosterSetPreset? preset, IReadOnlyDictionary<AvatarCosmeticSlot, string>? overrides)
    {
        if (preset == null || overrides is not { Count: > 0 }) return null;
        // When a slot occurs twice, the first entry is used.
        return new([.. overrides.Concat(preset.AvatarVisual.EquippedCosmetics)
            .Select(worn => new CosmeticData<AvatarCosmeticSlot>(worn.Key, worn.Value))]);
    }
}
