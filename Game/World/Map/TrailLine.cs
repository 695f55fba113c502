/// <summary>A trail, from end to end.</summary>
sealed record TrailLine(string Name, float HalfWidth, Vector3[] Points);
