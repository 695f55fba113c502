/// <summary>The looks and sounds of a region.</summary>
/// <param name="Profile">The settings of its volume.</param>
/// <param name="BiomeAmbience">Its value for the audio parameter.</param>
sealed record ZoneVolumeProfile(ZoneId ZoneId, VolumeSettings[] Profile, string BiomeAmbience);
