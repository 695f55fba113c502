using static HorseBalancingToVisualsDatabase;

/// <summary>The genes of a horse that is only shown for its coat; it wears nothing.</summary>
sealed record PreviewHorseVisualsModel : IHorseVisuals
{
    const string None = "None";

    public HorseColourID ColourID { get; init; } = "colour_black";
    public HorseDilutionID DilutionID { get; init; } = None;
    public HorseGreyPercentageID GreyPercentageID { get; init; } = None;
    public HorseSootyID SootyID { get; init; } = None;
    public HorseBlondeID BlondeID { get; init; } = None;
    public HorsePatternID PatternID { get; init; } = None;
    public HorseFaceMarkingID FaceMarkingID { get; init; } = None;
    public HorseLegMarkingID LegMarkingFrontLeftID { get; init; } = None;
    public HorseLegMarkingID LegMarkingFrontRightID { get; init; } = None;
    public HorseLegMarkingID LegMarkingRearLeftID { get; init; } = None;
    public HorseLegMarkingID LegMarkingRearRightID { get; init; } = None;

    string IHorseVisuals.ColourID => ColourID;
    string IHorseVisuals.DilutionID => DilutionID;
    string IHorseVisuals.GreyPercentageID => GreyPercentageID;
    string IHorseVisuals.SootyID => SootyID;
    string IHorseVisuals.BlondeID => BlondeID;
    string IHorseVisuals.PatternID => PatternID;
    string IHorseVisuals.FaceMarkingID => FaceMarkingID;
    string IHorseVisuals.LegMarkingFrontLeftID => LegMarkingFrontLeftID;
    string IHorseVisuals.LegMarkingFrontRightID => LegMarkingFrontRightID;
    string IHorseVisuals.LegMarkingRearLeftID => LegMarkingRearLeftID;
    string IHorseVisuals.LegMarkingRearRightID => LegMarkingRearRightID;
    IReadOnlyDictionary<HorseCosmeticSlot, string> IHorseVisuals.EquippedCosmetics { get; } =
        new Dictionary<HorseCosmeticSlot, string>();
}
