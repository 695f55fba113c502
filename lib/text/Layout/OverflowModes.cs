namespace Quorvik.UI;

/// <summary>What becomes of a line that is too long.</summary>
public enum HorizontalWrapMode { Wrap, Overflow, Clip, Ellipsis }

/// <summary>What becomes of lines below the box.</summary>
public enum VerticalWrapMode { Truncate, Overflow }
