/// <summary>Where a trail enters a location, and is shut by a gate as long as that is closed.</summary>
sealed record Closure(string Location, Vector3 Position, float Heading);
