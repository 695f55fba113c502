/// <summary>A place beside a trail where a challenger can wait, facing the trail.</summary>
readonly record struct StrangerSpot(string Location, Vector3 Position, float Heading);
