using Quorvik.Core.Logging;

/// <summary>A wish, and how much it counts.</summary>
readonly record struct WeightedDesire(AAISteeringDesire? Desire, float Weight = 1);

/// <summary>What a horse wants in a state, and how fast it goes at most. One serves any number of horses.</summary>
sealed class BehaviourProfile(string name, params WeightedDesire[] steeringDesires)
{
    readonly Dictionary<Type, AAISteeringDesire> m_desireCache = BuildDesireCache(steeringDesires);

    public string Name => name;
    /// <summary>It goes in the gaits' own speeds, not in any between them.</summary>
    public bool IsGaitSpeedControlled { get; init; } = true;
    public int GaitSpeedLimit { get; init; } = 1;
    public float SpeedLimit { get; init; } = 1;
    public ReadOnlySpan<WeightedDesire> SteeringDesires => steeringDesires;

    /// <summary>Of exactly this class.</summary>
    public T? GetDesire<T>() where T : AAISteeringDesire => m_desireCache.GetValueOrDefault(typeof(T)) as T;
    public bool HasDesire<T>() where T : AAISteeringDesire => GetDesire<T>() != null;

    static Dictionary<Type, AAISteeringDesire> BuildDesireCache(WeightedDesire[] desires)
    {
        var cache = new Dictionary<Type, AAISteeringDesire>();
        foreach (var (desire, _) in desires)
            if (desire != null && !cache.TryAdd(desire.GetType(), desire))
                Log.Warning(LogID.HORSE_AI, "AI BehaviourProfiles shouldn't contain multiple SteeringDesires of same type.");
        return cache;
    }
}
