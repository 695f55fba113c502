/// <summary>A part of the dale by its name; the number of a location is one bit, so that several can be named at once.</summary>
abstract record Zone(string Name, ushort ZoneID);

/// <summary>A location.</summary>
sealed record ParentZone(string Name, ushort ZoneID, IReadOnlyList<SubZone> SubZones) : Zone(Name, ZoneID);

/// <summary>A part of a location, numbered from 1.</summary>
sealed record SubZone(string Name, ushort ZoneID) : Zone(Name, ZoneID);
