/// <summary>Types of ground as bit flags.</summary>
[Flags]
enum GroundTypeMask { None = 0, Default = 2, Grass = 4, Trail = 8, Sand = 16, Water = 32, Rock = 64, Wood = 128, All = 254 }
