namespace Quorvik.UI;

/// <summary>The style of letters.</summary>
[Flags]
public enum FontStyle { Normal, Bold, Italic, BoldAndItalic }
