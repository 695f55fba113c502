namespace Content;

/// <summary>A place on something that an icon shows.</summary>
/// <param name="Normal">As the viewer sees it: x to the right, y up, z towards him.</param>
readonly record struct IconSpot(Vector3 Normal, Vector4 Uv0, Vector4 Uv1);
