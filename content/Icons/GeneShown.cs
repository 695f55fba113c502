namespace Content;

/// <summary>A bay horse with a single gene.</summary>
sealed class GeneShown(AHorseGene gene) : IHorseVisuals
{
    const string None = "None";

    public string ColourID => Of<HorseColour>("bay");
    public string DilutionID => Of<HorseDilution>(None);
    public string GreyPercentageID => Of<HorseGreyPercentage>(None);
    public string SootyID => Of<HorseSooty>(None);
    public string BlondeID => Of<HorseBlonde>(None);
    public string PatternID => Of<HorsePattern>(None);
    public string FaceMarkingID => Of<HorseFaceMarking>(None);
    public string LegMarkingFrontLeftID => Of<HorseLegMarking>(None);
    public string LegMarkingFrontRightID => LegMarkingFrontLeftID;
    public string LegMarkingRearLeftID => LegMarkingFrontLeftID;
    public string LegMarkingRearRightID => LegMarkingFrontLeftID;
    public IReadOnlyDictionary<HorseCosmeticSlot, string> EquippedCosmetics { get; } = new Dictionary<HorseCosmeticSlot, string>();

    string Of<T>(string otherwise) where T : AHorseGene => gene is T ? gene.ID : otherwise;
}
