namespace Quorvik.UI;

/// <summary>Entries that stand side by side; from Hang on there are only spaces that need no room.</summary>
readonly record struct TextLine(int Start, int Hang, int End, float Width, float Height);
