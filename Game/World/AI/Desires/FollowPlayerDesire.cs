namespace Hx.AI;

/// <summary>Stays near the player's horse, at some distance.</summary>
sealed class FollowPlayerDesire : AAISteeringDesire
{
    public float IdealPlayerDistance { get; init; } = 5;

    public override Vector3 GetDesiredDirection(AIGameHorseController controller)
    {
        if (PlayersHorse is not { } player) return default;
        var horse = controller.HorseController!;
        var way = player.GetCurrentPosition() - horse.GetCurrentPosition();
        float distance = way.Length(), top = horse.ForwardGaits[^1].Speed;
        return distance < Tiny ? default : way / distance * top * Ramp(IdealPlayerDistance, IdealPlayerDistance + top, distance);
    }
}
