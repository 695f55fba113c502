/// <summary>A point of interest or a travel point, and where a rider looks who arrives there.</summary>
/// <param name="Sign">Where its signpost stands, out of the way.</param>
sealed record NamedPlace(string Id, NamedPlaceKind Kind, string Location, Vector3 Position, float Heading, Vector3 Sign);
