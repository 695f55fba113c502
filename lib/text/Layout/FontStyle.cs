namespace Quorvik.UI;

/// <summary>How letters are cut.</summary>
[Flags]
public enum FontStyle { Normal, Bold, Italic, BoldAndItalic }
