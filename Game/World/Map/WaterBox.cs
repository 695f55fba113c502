/// <summary>A piece of river or lake; its upper side is the surface.</summary>
readonly record struct WaterBox(Vector3 Centre, Vector3 Size, float Heading);
