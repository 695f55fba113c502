namespace Hx.AI;

/// <summary>Follows a path and slows down at its end.</summary>
sealed class WaypointFollowingDesire : AAISteeringDesire
{
    /// <summary>Seconds that the horse looks ahead.</summary>
    public float PredictionTime { get; init; } = 0.75f;
    public int PreferredGaitSpeed { get; init; } = 4;

    public float GetLookAheadDistance(float speedAlongSegment) => MathF.Max(PredictionTime * speedAlongSegment, 1);

    public override Vector3 GetDesiredDirection(AIGameHorseController controller)
    {
        var (horse, navigation) = (controller.HorseController!, controller.NavigationSystem!);
        if (!navigation.HasPath) return default;
        float ahead = GetLookAheadDistance(Vector3.Dot(horse.CharacterMotor.Velocity, navigation.CurrentLocationOnPath.SegmentDirection));
        var (target, distance) = navigation.GetTargetAlongPath(ahead);
        return Normalise(target - horse.GetCurrentPosition()) * (distance / ahead) * GaitSpeed(horse, PreferredGaitSpeed);
    }
}
