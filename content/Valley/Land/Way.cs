namespace Content.Valley;

/// <summary>A trail through given points; the way between them is calculated from the terrain.</summary>
sealed record Way(string Name, float HalfWidth, Vector2[] Stops, bool Bridge = false);
