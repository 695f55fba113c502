/// <summary>Energies are used up by activities and refill over time.</summary>
enum EnergyType { None, Scout, GameMode, IVIWatch }
