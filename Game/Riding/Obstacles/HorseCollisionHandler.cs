/// <summary>Tells the games in the valley what a horse has run into: gates, barrels, and the ends of ways.</summary>
sealed class HorseCollisionHandler : Component
{
    static readonly int s_horseDestinationColliderLayer = Layers.Number("AIHorseDestinationCollider");
    static readonly Listeners<Action<Collider>> s_raceColliderStart = new();

    /// <summary>A horse without a player has reached the end of its way.</summary>
    public event Action<Collider>? OnAIHorseDestinationColliderStart;

    /// <summary>The player's horse has run into something of a race: a gate, the way past a gate, a barrel.</summary>
    public static event Action<Collider>? OnRaceColliderStart
    {
        add => s_raceColliderStart.Add(value);
        remove => s_raceColliderStart.Remove(value);
    }

    public static uint GetCollisionLayerMask() =>
        Layers.Mask("AIHorseDestinationCollider", "TimeTrialCheckpoint", "TimeTrialMissed", "BarrelRaceCollider");

    public void OnColliderEntered(Collider other)
    {
        if (other.Owner.Layer == s_horseDestinationColliderLayer) OnAIHorseDestinationColliderStart?.Invoke(other);
        else if (Owner.Get<Horse3DInstanceGamePlayer>() != null) s_raceColliderStart.All?.Invoke(other);
    }

    [AtStart]
    static void Reset() => s_raceColliderStart.Clear();
}
