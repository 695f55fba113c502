/// <summary>To be with the player's horse, at some distance.</summary>
sealed class FollowPlayerDesire : AAISteeringDesire
{
    public float IdealPlayerDistance { get; init; } = 5;

    public override Vector3 GetDesiredDirection(AIGameHorseController controller)
    {
        // Nobody walks into the picture.
        if (PlayersHorse is not { } player || CorrallingCinematic.Current != null) return default;
        var horse = controller.HorseController!;
        var way = player.GetCurrentPosition() - horse.GetCurrentPosition();
        float distance = way.Length(), top = horse.ForwardGaits[^1].Speed;
        return distance < Tiny ? default : way / distance * top * Ramp(IdealPlayerDistance, IdealPlayerDistance + top, distance);
    }
}
