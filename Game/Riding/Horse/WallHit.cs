/// <summary>A wall that the horse has touched in the last step.</summary>
record struct WallHit(bool IsHit, Vector3 HitNormal, Collider Collider);
