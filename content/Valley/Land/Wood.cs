namespace Content.Valley;

/// <summary>A wood and the tree that it is known for.</summary>
readonly record struct Wood(float X, float Z, float Radius, Tree Kind);
