namespace Quorvik.UI;

/// <summary>A line of entries. The entries from Hang on are spaces at the end of the line, which need no space.</summary>
readonly record struct TextLine(int Start, int Hang, int End, float Width, float Height);
