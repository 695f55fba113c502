/// <summary>A piece of the border between two locations; both have their bit.</summary>
/// <param name="Rope">Where riders come to it in a ford: how high a rope with floats lies there while one side is closed.</param>
sealed record BorderWall(Vector3 From, Vector3 To, uint Locations, float? Rope = null);
