/// <summary>A piece of the border between two locations; both have their bit.</summary>
sealed record BorderWall(Vector3 From, Vector3 To, uint Locations);
