/// <summary>The aspects of a new horse that are drawn at random, in the order in which probabilities are listed.</summary>
enum HorseGachaElementType
{
    Colour, Pattern, Dilution, Sooty, Blonde, Grey, FaceMarking, LegMarking, Attribute, AgreeableTraits, ConfidentTraits, CuriousTraits,
    EnergeticTraits, SocialTraits, TraitRarity, NumTypes,
}
