namespace Quorvik.UI;

/// <summary>A set that can be part of a group. Groups are none, or one could hold itself.</summary>
public abstract class ASubsetInlineImageSet : AInlineImageSet;
