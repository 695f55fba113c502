/// <summary>Where a trail enters a region. There is a closed gate until the region is unlocked.</summary>
sealed record Closure(string Location, Vector3 Position, float Heading);
