/// <summary>What is drawn for a new horse, in the order in which the chances are listed.</summary>
enum HorseGachaElementType
{
    Colour, Pattern, Dilution, Sooty, Blonde, Grey, FaceMarking, LegMarking, Attribute, AgreeableTraits, ConfidentTraits, CuriousTraits,
    EnergeticTraits, SocialTraits, TraitRarity, NumTypes,
}
