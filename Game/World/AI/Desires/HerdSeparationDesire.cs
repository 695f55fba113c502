namespace Hx.AI;

/// <summary>Keeps a distance from all other horses, which HorseMinds sets.</summary>
sealed class HerdSeparationDesire : AHerdDesire
{
    public float SeparationDistance { get; init; } = 2;

    public override Vector3 GetDesiredDirection(AIGameHorseController controller)
    {
        var horse = controller.HorseController!;
        float most = GaitSpeed(horse, 1);
        Vector3 position = horse.GetCurrentPosition(), sum = default;
        for (int i = 0, count = Herd.Count; i < count; i++)
            if (Herd[i].AIController != controller) ComputeSeparation(position, ref sum, most, Herd[i].HorseController);
        if (PlayersHorse is { } player) ComputeSeparation(position, ref sum, most, player);
        return sum;
    }

    public void ComputeSeparation(Vector3 position, ref Vector3 separationSum, float maxSpeed, GameHorseController otherHorse)
    {
        var way = position - otherHorse.GetCurrentPosition();
        float distance = way.Length();
        if (distance > SeparationDistance) return;
        separationSum += (distance > Tiny ? way / distance : way) * maxSpeed * Ramp(SeparationDistance, 0, distance);
    }
}
