/// <summary>Where something may lie to be picked up.</summary>
readonly record struct PickupSpot(string Location, Vector3 Position);
