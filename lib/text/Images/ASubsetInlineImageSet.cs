namespace Quorvik.UI;

/// <summary>A set that can be part of a group. Groups don't derive from it, so that a group can't contain itself.</summary>
public abstract class ASubsetInlineImageSet : AInlineImageSet;
