/// <summary>Ground for one wild horse, with several spots where it may be met.</summary>
sealed record HorseZone(string Id, string Location, Vector3 Centre, Vector3[] Cells);
