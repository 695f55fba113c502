namespace Hx.Animals.AI;

/// <summary>What an animal does.</summary>
enum AIStateType { Idle, Roaming, Aware, Interacting, Flying, Perching, Swimming }
