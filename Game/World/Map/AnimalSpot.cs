/// <summary>Where animals appear: a group on its own spots, fish along a path.</summary>
sealed record AnimalSpot(string Location, string[] Animals, Vector3 Position, float Heading, Vector3[] Group, Vector3[] Path);
