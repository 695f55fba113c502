/// <summary>One of the points that a guide line goes through, as its object sees it.</summary>
/// <param name="Dist">Metres along the line from its beginning.</param>
/// <param name="NextDir">The way to the next point, one metre long.</param>
readonly record struct ProgressPoint(Vector3 Position, float Dist, Vector3 NextDir);
