namespace Hx.AI;

/// <summary>Moves in the same direction as the others: as the player if near, otherwise as the herd. This game doesn't use it.</summary>
sealed class HerdAlignmentDesire : AHerdDesire
{
    public float Radius { get; init; } = 4;

    public override Vector3 GetDesiredDirection(AIGameHorseController controller)
    {
        Vector3 position = controller.HorseController!.GetCurrentPosition(), sum = default;
        float count = PlayersHorse is { } player ? ComputeAlignment(position, ref sum, player) : 0;
        if (count == 0)
            for (int i = 0, all = Herd.Count; i < all; i++)
                if (Herd[i].AIController != controller) count += ComputeAlignment(position, ref sum, Herd[i].HorseController);
        return count > 0 ? sum / count : default;
    }

    /// <summary>Adds the velocity of another horse; the nearer that is, the more. Returns 0 if it is too far away, otherwise 1.</summary>
    public float ComputeAlignment(Vector3 position, ref Vector3 alignmentSum, GameHorseController otherHorse)
    {
        float distance = Vector3.Distance(position, otherHorse.GetCurrentPosition());
        if (distance > Radius) return 0;
        alignmentSum += otherHorse.CharacterMotor.Velocity * Ramp(Radius, 0, distance);
        return 1;
    }
}
