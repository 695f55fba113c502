namespace Hx.AI;

/// <summary>Moves away from the player's horse; the nearer that is, the faster.</summary>
sealed class PlayerAvoidanceDesire : AAISteeringDesire
{
    /// <summary>The horse stops moving away at twice this distance.</summary>
    public float IdealPlayerDistance { get; private set; } = 20;
    public int PreferredGaitSpeed { get; init; } = 3;

    public PlayerAvoidanceDesire(float idealPlayerDistance = 20) => SetIdealPlayerDistance(idealPlayerDistance);

    public void SetIdealPlayerDistance(float distance)
    {
        if (distance > 0) IdealPlayerDistance = distance;
    }

    public override Vector3 GetDesiredDirection(AIGameHorseController controller)
    {
        if (PlayersHorse is not { } player) return default;
        var horse = controller.HorseController!;
        var way = player.GetCurrentPosition() - horse.GetCurrentPosition();
        float distance = way.Length(), limit = 2 * IdealPlayerDistance;
        if (distance > limit) return default;
        float strength = (limit - distance) / IdealPlayerDistance;
        return distance < Tiny ? horse.CharacterMotor.Forward * strength
            : -way / distance * GaitSpeed(horse, PreferredGaitSpeed) * strength;
    }
}
