namespace Engine;

/// <summary>Places its children from left to right.</summary>
public class Row() : Line(Axis.Width);
