/// <summary>Where somebody may wait beside a trail, and look at whoever comes along.</summary>
readonly record struct StrangerSpot(string Location, Vector3 Position, float Heading);
