/// <summary>A poster that is asked for by name: place, poses, and who is in it as long as nobody else is named.</summary>
sealed record PosterSetPreset(string EnvironmentSetId, string PoseSetId)
{
    public AvatarVisualsModelPreset AvatarVisual { get; init; } = new();
    public HorseVisualsModelPreset PrimaryHorseVisual { get; init; } = new();
    public HorseVisualsModelPreset SecondaryHorseVisual { get; init; } = new();
}

/// <summary>How a rider looks who belongs to nobody.</summary>
sealed class AvatarVisualsModelPreset(params CosmeticData<AvatarCosmeticSlot>[] cosmetics) : IAvatarVisuals
{
    public AvatarVisualsModelPreset(IAvatarVisuals other)
        : this([.. other.EquippedCosmetics.Select(worn => new CosmeticData<AvatarCosmeticSlot>(worn.Key, worn.Value))]) { }

    public IReadOnlyDictionary<AvatarCosmeticSlot, string> EquippedCosmetics => CosmeticData<AvatarCosmeticSlot>.Equipped(cosmetics);
}

/// <summary>How a horse looks that belongs to nobody.</summary>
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
