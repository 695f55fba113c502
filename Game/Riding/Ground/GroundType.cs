/// <summary>Types of ground.</summary>
enum GroundType { None, Default, Grass, Trail, Sand, Water, Rock, Wood }
