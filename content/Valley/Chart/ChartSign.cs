namespace Content.Valley;

/// <summary>The symbols on the map, in the order in which they are arranged in their texture.</summary>
enum ChartSign
{
    RoundTree, OakTree, PaleTree, FruitTree, Spruce, Pine, Willow, Bush,
    Roof, Thatch, Stone, Bale, Well, Boat, Carved, Planks,
    Rails, Hedge, Wall, Trunk,
}
