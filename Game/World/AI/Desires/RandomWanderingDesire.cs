/// <summary>To go anywhere. No horse has it: whoever wanders follows a way.</summary>
sealed class RandomWanderingDesire : AAISteeringDesire
{
    public override Vector3 GetDesiredDirection(AIGameHorseController controller) =>
        throw new NotImplementedException("A horse that wanders needs a way.");
}
