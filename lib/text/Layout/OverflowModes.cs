namespace Quorvik.UI;

/// <summary>What happens to lines that are too long for the box.</summary>
public enum HorizontalWrapMode { Wrap, Overflow, Clip, Ellipsis }

/// <summary>What happens to lines below the bottom of the box.</summary>
public enum VerticalWrapMode { Truncate, Overflow }
