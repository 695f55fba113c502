/// <summary>The area of a wild horse, with the positions at which it can appear.</summary>
/// <param name="Horses">How many horses scouting may place here; 0 if only a horse of the story appears in this zone.</param>
sealed record HorseZone(string Id, string Location, Vector3 Centre, Vector3[] Cells, int Horses);
