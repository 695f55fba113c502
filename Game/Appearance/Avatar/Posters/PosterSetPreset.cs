/// <summary>A poster that is asked for by name: place, poses, and who is in it as long as nobody else is named.</summary>
sealed record PosterSetPreset(string EnvironmentSetId, string PoseSetId)
{
    public AvatarVisualsModelPreset AvatarVisual { get; init; } = new();
    public HorseVisualsModelPreset PrimaryHorseVisual { get; init; } = new();
    public HorseVisualsModelPreset SecondaryHorseVisual { get; init; } = new();
}

/// <summary>How a rider looks who belongs to nobody. Of two things for the same place the first is worn.</summary>
sealed class AvatarVisualsModelPreset(params (AvatarCosmeticSlot SlotType, string CosmeticId)[] cosmetics) : IAvatarVisuals
{
    public AvatarVisualsModelPreset(IAvatarVisuals other)
        : this([.. other.EquippedCosmetics.Select(worn => (worn.Key, worn.Value))]) { }

    public IReadOnlyDictionary<AvatarCosmeticSlot, string> EquippedCosmetics =>
        cosmetics.DistinctBy(worn => worn.SlotType).ToDictionary(worn => worn.SlotType, worn => worn.CosmeticId);
}

/// <summary>How a horse looks that belongs to nobody. Of two things for the same place the first is worn.</summary>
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
    public IReadOnlyList<(HorseCosmeticSlot SlotType, string CosmeticId)> Cosmetics { get; init; } = [];

    public IReadOnlyDictionary<HorseCosmeticSlot, string> EquippedCosmetics =>
        Cosmetics.DistinctBy(worn => worn.SlotType).ToDictionary(worn => worn.SlotType, worn => worn.CosmeticId);
}
