namespace Hx.AI;

/// <summary>
/// Base class of the steering desires. Each returns a direction whose length is the wanted speed; zero means that it wants nothing.
/// </summary>
abstract class AAISteeringDesire
{
    protected const float Tiny = 1e-6f;

    public virtual float LookaheadMultiplier { get; init; } = 2;
    public virtual float MinLookahead { get; init; } = 1;

    /// <summary>In metres per second.</summary>
    public abstract Vector3 GetDesiredDirection(AIGameHorseController controller);

    /// <summary>Returns a point ahead of the horse; the faster it is, the farther away.</summary>
    public Vector3 GetSpeedNormalizedLookahead(float speed, Vector3 position, Vector3 direction) =>
        position + Normalise(direction) * MathF.Max(MinLookahead, LookaheadMultiplier * speed);

    public Vector3 GetSpeedNormalizedLookahead(Transform place, float speed) =>
        GetSpeedNormalizedLookahead(speed, place.Position, place.Forward);

    /// <summary>Null outside the level.</summary>
    protected static GameHorseController? PlayersHorse => MountHorseManager.Instance?.PlayerHorse.HorseController;

    protected static Vector3 Normalise(Vector3 way)
    {
        float length = way.Length();
        return length > 1e-5f ? way / length : default;
    }

    /// <summary>Returns how far x is on the way from a to b, from 0 to 1.</summary>
    protected static float Ramp(float a, float b, float x) => a == b ? 0 : Math.Clamp((x - a) / (b - a), 0, 1);

    /// <summary>Returns the speed of a gait, or that of the fastest gait if the horse has fewer.</summary>
    protected static float GaitSpeed(GameHorseController horse, int gait) =>
        horse.ForwardGaits[Math.Min(gait, horse.ForwardGaits.Count - 1)].Speed;
}
