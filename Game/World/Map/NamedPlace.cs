/// <summary>A point of interest or fast travel point, with the direction in which the player faces after arriving.</summary>
/// <param name="Sign">Position of the signpost, which is beside the trail.</param>
sealed record NamedPlace(string Id, NamedPlaceKind Kind, string Location, Vector3 Position, float Heading, Vector3 Sign);
