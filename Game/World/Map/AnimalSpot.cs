/// <summary>Where animals appear: the positions of a group, or the path of a fish.</summary>
sealed record AnimalSpot(string Location, string[] Animals, Vector3 Position, float Heading, Vector3[] Group, Vector3[] Path);
