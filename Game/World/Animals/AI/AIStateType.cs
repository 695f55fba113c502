namespace Hx.Animals.AI;

/// <summary>The states of an animal.</summary>
enum AIStateType { Idle, Roaming, Aware, Interacting, Flying, Perching, Swimming }
