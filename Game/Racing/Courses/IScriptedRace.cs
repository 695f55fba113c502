/// <summary>A race that the driver's scripted rider can ride.</summary>
interface IScriptedRace
{
    /// <summary>Whether the course is loaded.</summary>
    bool IsReady { get; }
    /// <summary>True from the start until the horse has reached the finish.</summary>
    bool Running { get; }
    ProgressPoint[] Line { get; }
    /// <summary>Distance along the line in metres.</summary>
    float Progress { get; }
    /// <summary>An obstacle that the clumsy rider must hit; null for none.</summary>
    Vector3? Lure { get; }
    /// <summary>The result that the driver reports.</summary>
    object State { get; }
    Task Restart();
    /// <summary>How far beside the line the horse still touches the targets, in metres.</summary>
    float Reach { get; }
    /// <summary>Where to go after a target was missed; null when none was.</summary>
    Vector3? WayBack { get; }
}
