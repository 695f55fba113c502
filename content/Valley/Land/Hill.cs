namespace Content.Valley;

/// <summary>A hill before the rain has worked on it.</summary>
readonly record struct Hill(float X, float Z, float Radius, float Height);
