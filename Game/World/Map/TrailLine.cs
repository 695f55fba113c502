/// <summary>The line of a trail.</summary>
sealed record TrailLine(string Name, float HalfWidth, Vector3[] Points);
