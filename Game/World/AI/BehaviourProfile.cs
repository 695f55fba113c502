using Quorvik.Core.Logging;

namespace Hx.AI;

/// <summary>A steering desire and its weight.</summary>
readonly record struct WeightedDesire(AAISteeringDesire? Desire, float Weight = 1);

/// <summary>The steering desires and the maximum speed in a state. An instance can be shared by any number of horses.</summary>
sealed class BehaviourProfile(string name, params WeightedDesire[] steeringDesires)
{
    readonly Dictionary<Type, AAISteeringDesire> m_desireCache = BuildDesireCache(steeringDesires);

    public string Name => name;
    /// <summary>The horse moves only at the speeds of its gaits, not at those in between.</summary>
    public bool IsGaitSpeedControlled { get; init; } = true;
    public int GaitSpeedLimit { get; init; } = 1;
    public float SpeedLimit { get; init; } = 1;
    public ReadOnlySpan<WeightedDesire> SteeringDesires => steeringDesires;

    /// <summary>Returns the desire of exactly this class.</summary>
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
