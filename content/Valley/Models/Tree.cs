namespace Content.Valley;

/// <summary>Kinds of trees.</summary>
enum Tree { Birch, Oak, Pine, Spruce, Willow, Apple, Ash }
