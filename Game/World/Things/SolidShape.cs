/// <summary>A solid part of a thing; a post is as wide as its size's x.</summary>
readonly record struct SolidShape(SolidKind Kind, Vector3 Centre, Vector3 Size, string Surface);
