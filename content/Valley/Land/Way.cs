namespace Content.Valley;

/// <summary>A trail between places it must touch; what lies between is found on the terrain.</summary>
sealed record Way(string Name, float HalfWidth, Vector2[] Stops, bool Bridge = false);
