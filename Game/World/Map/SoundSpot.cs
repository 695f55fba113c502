/// <summary>The source of an ambient sound.</summary>
readonly record struct SoundSpot(string Sound, Vector3 Position, float Radius);
