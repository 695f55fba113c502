namespace Content.Valley;

/// <summary>The drawings that the map's things are made of, in the order in which they lie on their sheet.</summary>
enum ChartSign
{
    RoundTree, OakTree, PaleTree, FruitTree, Spruce, Pine, Willow, Bush,
    Roof, Thatch, Stone, Bale, Well, Boat, Carved, Planks,
    Rails, Hedge, Wall, Trunk,
}
