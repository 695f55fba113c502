/// <summary>Base class of a named part of the valley. The ID of a region is a single bit, so that masks can contain several.</summary>
abstract record Zone(string Name, ushort ZoneID);

/// <summary>A region.</summary>
sealed record ParentZone(string Name, ushort ZoneID, IReadOnlyList<SubZone> SubZones) : Zone(Name, ZoneID);

/// <summary>A part of a region, numbered from 1.</summary>
sealed record SubZone(string Name, ushort ZoneID) : Zone(Name, ZoneID);
