namespace Content.Valley;

/// <summary>The kinds of trees.</summary>
enum Tree { Birch, Oak, Pine, Spruce, Willow, Apple, Ash, HollowOak }
