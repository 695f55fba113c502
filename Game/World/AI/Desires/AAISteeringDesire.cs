/// <summary>One wish of a horse: a direction, and by its length how fast it wants to go there. Zero is no wish.</summary>
abstract class AAISteeringDesire
{
    protected const float Tiny = 1e-6f;

    public virtual float LookaheadMultiplier { get; init; } = 2;
    public virtual float MinLookahead { get; init; } = 1;

    /// <summary>In metres a second.</summary>
    public abstract Vector3 GetDesiredDirection(AIGameHorseController controller);

    /// <summary>A point ahead; the faster, the farther.</summary>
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

    /// <summary>How far x has come from a to b, from 0 to 1.</summary>
    protected static float Ramp(float a, float b, float x) => a == b ? 0 : Math.Clamp((x - a) / (b - a), 0, 1);

    /// <summary>Of that gait, or of the fastest that the horse has.</summary>
    protected static float GaitSpeed(GameHorseController horse, int gait) =>
        horse.ForwardGaits[Math.Min(gait, horse.ForwardGaits.Count - 1)].Speed;
}
