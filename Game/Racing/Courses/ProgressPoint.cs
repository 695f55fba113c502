/// <summary>A point of a guide line, in the local space of its object.</summary>
/// <param name="Dist">Distance from the beginning of the line in metres.</param>
/// <param name="NextDir">The direction to the next point, with length 1.</param>
readonly record struct ProgressPoint(Vector3 Position, float Dist, Vector3 NextDir);
