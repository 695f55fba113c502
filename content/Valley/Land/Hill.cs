namespace Content.Valley;

/// <summary>A hill before the erosion.</summary>
readonly record struct Hill(float X, float Z, float Radius, float Height);
