/// <summary>What a horse can tread on.</summary>
enum GroundType { None, Default, Grass, Trail, Sand, Water, Rock, Wood }
