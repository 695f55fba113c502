namespace Engine;

/// <summary>Places its children from top to bottom.</summary>
public sealed class Column() : Line(Axis.Height);
