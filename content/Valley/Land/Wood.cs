namespace Content.Valley;

/// <summary>A wood and its most common tree.</summary>
readonly record struct Wood(float X, float Z, float Radius, Tree Kind);
