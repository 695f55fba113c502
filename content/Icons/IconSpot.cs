namespace Content;

/// <summary>A point on an object that is rendered for an icon.</summary>
/// <param name="Normal">From the viewer's position: X points to the right, Y up, Z towards the viewer.</param>
readonly record struct IconSpot(Vector3 Normal, Vector4 Uv0, Vector4 Uv1);
