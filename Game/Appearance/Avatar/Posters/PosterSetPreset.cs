/// <summary>A named poster: scene, poses, and the figures that are used when the caller names no others.</summary>
sealed record PosterSetPreset(string EnvironmentSetId, string PoseSetId)
{
    public AvatarVisualsModelPreset AvatarVisual { get; init; } = new();
    public HorseVisualsModelPreset PrimaryHorseVisual { get; init; } = new();
    public HorseVisualsModelPreset SecondaryHorseVisual { get; init; } = new();
}

/// <summary>The look of a rider who exists only on posters.</summary>
sealed class AvatarVisualsModelPreset : IAvatarVisuals
{
    public AvatarVisualsModelPreset(params CosmeticData<AvatarCosmeticSlot>[] cosmetics) =>
        EquippedCosmetics = CosmeticData<AvatarCosmeticSlot>.Equipped(cosmetics);

    public AvatarVisualsModelPreset(IAvatarVisuals other) =>
        EquippedCosmetics = new Dictionary<AvatarCosmeticSlot, string>(other.EquippedCosmetics);

    public IReadOnlyDictionary<AvatarCosmeticSlot, string> EquippedCosmetics { get; }
}

/// <summary>The look of a horse that exists only on posters.</summary>
sealed record HorseVisualsModelPreset : IHorseVisuals
{
    const string Nothing = "None";

    public string ColourID { get; init; } = "colour_black";
    public string DilutionID { get; init; } = Nothing;
    public string GreyPercentageID { get; init; } = Nothing;
    public string SootyID { get; init; } = Nothing;
    public string BlondeID { get; init; } = Nothing;
    public string PatternID { get; init; } = Nothing;
    public string FaceMarkingID { get; init; } = Nothing;
    public string LegMarkingFrontLeftID { get; init; } = Nothing;
    public string LegMarkingFrontRightID { get; init; } = Nothing;
    public string LegMarkingRearLeftID { get; init; } = Nothing;
    public string LegMarkingRearRightID { get; init; } = Nothing;
    public IReadOnlyList<CosmeticData<HorseCosmeticSlot>> Cosmetics { get; init; } = [];

    public IReadOnlyDictionary<HorseCosmeticSlot, string> EquippedCosmetics => CosmeticData<HorseCosmeticSlot>.Equipped(Cosmetics);
}
