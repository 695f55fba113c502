/// <summary>How a location looks and sounds.</summary>
/// <param name="Profile">What its volume changes.</param>
/// <param name="BiomeAmbience">The name by which sounds know it.</param>
sealed record ZoneVolumeProfile(ZoneId ZoneId, VolumeSettings[] Profile, string BiomeAmbience);
