/// <summary>The area of a wild horse, with the positions at which it can appear.</summary>
sealed record HorseZone(string Id, string Location, Vector3 Centre, Vector3[] Cells);
