/// <summary>A region as a bit mask, and a part of it.</summary>
readonly record struct ZoneId(uint ZoneMask)
{
    const int PARENT_ZONE_BITS = 16;

    public ushort ParentZoneId => (ushort)ZoneMask;
    public ushort SubZoneId => (ushort)(ZoneMask >> PARENT_ZONE_BITS);
    public bool IsUnset => ZoneMask == 0;

    public static ZoneId Create(int parentId, int subId) => new((uint)subId << PARENT_ZONE_BITS | (ushort)parentId);

    public override string ToString() => $"ZoneId (Mask: {ZoneMask}, Parent: {ParentZoneId}, Sub: {SubZoneId})";
}
