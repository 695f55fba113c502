using Quorvik.UI;

/// <summary>Somebody who knows how it is done, on the card of a competition.</summary>
sealed class DressUpCompCardPosterUI(PosterUI posterUI) : Component, IInformationView<DressUpCompManager.CurrentDressUpComp>
{
    /// <summary>In place of where the poster is taken; empty for no other.</summary>
    public string BackgroundOverride { get; init; } = "";

    public void Show(DressUpCompManager.CurrentDressUpComp comp)
    {
        string id = DressUpCompManager.Instance.GetCardPosterID(comp.CompDef.ID);
        if (id.Length == 0) return;
        var preset = PosterGenerator.Instance.VisualDatabase.GetPosterSetPreset(id);
        string surroundings = comp.IsSubComp ? ShowPosters.Members : BackgroundOverride;
        posterUI.Show(new(id, preset, Dressed(preset, comp.AvatarCosmeticOverrides), overrideEnvironmentSet: surroundings));
    }

    /// <summary>The clothes of the poster on somebody else.</summary>
    static AvatarVisualsModelPreset? Dressed(PosterSetPreset? preset, IReadOnlyDictionary<AvatarCosmeticSlot, string>? overrides)
    {
        if (preset == null || overrides is not { Count: > 0 }) return null;
        // Of two things for the same place the first is worn.
        return new([.. overrides.Concat(preset.AvatarVisual.EquippedCosmetics)
            .Select(worn => new CosmeticData<AvatarCosmeticSlot>(worn.Key, worn.Value))]);
    }
}
