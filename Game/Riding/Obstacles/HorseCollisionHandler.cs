/// <summary>Reports what a horse has touched: gates, barrels, and the destinations of computer-controlled horses.</summary>
sealed class HorseCollisionHandler : Component
{
    static readonly int s_horseDestinationColliderLayer = Layers.Number("AIHorseDestinationCollider");
    static readonly Listeners<Action<Collider>> s_raceColliderStart = new();

    /// <summary>Raised when a computer-controlled horse has reached its destination.</summary>
    public event Action<Collider>? OnAIHorseDestinationColliderStart;

    /// <summary>Raised when the player's horse has touched an object of a race: a gate, the area beside a gate, or a barrel.</summary>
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
}
