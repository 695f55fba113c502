/// <summary>A race that the scripted rider can ride.</summary>
interface IScriptedRace
{
    /// <summary>It has a course.</summary>
    bool IsReady { get; }
    /// <summary>The horse may go, and is not there yet.</summary>
    bool Running { get; }
    ProgressPoint[] Line { get; }
    /// <summary>Metres along the line.</summary>
    float Progress { get; }
    /// <summary>What a clumsy rider still has to run into; null for nothing.</summary>
    Vector3? Lure { get; }
    /// <summary>What the driver says when the ride is over.</summary>
    object Told { get; }
    Task Again();
    /// <summary>Metres to either side within which the horse touches what it has to pass.</summary>
    float Reach { get; }
    /// <summary>Where to turn back to when something was missed; null when nothing was.</summary>
    Vector3? WayBack { get; }
}
