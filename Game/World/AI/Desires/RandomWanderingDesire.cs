namespace Hx.AI;

/// <summary>Moves in random directions. Not used at the moment, as horses follow paths instead.</summary>
sealed class RandomWanderingDesire : AAISteeringDesire
{
    public override Vector3 GetDesiredDirection(AIGameHorseController controller) =>
        throw new NotImplementedException("Wandering without a navigation system is not supported.");
}
