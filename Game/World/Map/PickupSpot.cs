/// <summary>A place where a pickup can appear.</summary>
readonly record struct PickupSpot(string Location, Vector3 Position);
