/// <summary>A segment of the border between two regions, with the bits of both.</summary>
/// <param name="Rope">In a ford that riders can reach, the height of the rope with floats that closes it; otherwise null.</param>
sealed record BorderWall(Vector3 From, Vector3 To, uint Locations, float? Rope = null);
