/// <summary>A wall that a horse ran against in its last step.</summary>
record struct WallHit(bool IsHit, Vector3 HitNormal);
