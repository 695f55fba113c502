/// <summary>What runs low with use and comes back with time.</summary>
enum EnergyType { None, Scout, GameMode, IVIWatch }
