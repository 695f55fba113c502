/// <summary>One object that stands in the world for good; its place and turn are listed beside it.</summary>
readonly record struct StaticInstanceRecord(int ProtoIndex, Vector3 Scale, int LightmapOffset, int LightmapCount);

/// <summary>The part of a baked picture of light that belongs to one renderer.</summary>
/// <param name="LightmapScaleOffset">Its size in x and y, then its corner.</param>
readonly record struct StaticLightmapEntry(int LightmapIndex, Vector4 LightmapScaleOffset);
