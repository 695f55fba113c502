/// <summary>Something that is heard from where it is.</summary>
readonly record struct SoundSpot(string Sound, Vector3 Position, float Radius);
