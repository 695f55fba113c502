/// <summary>Where one barrel stands, and how it is ridden around. Places are in the valley; the baker works them out.</summary>
readonly record struct BarrelData(
    Vector3 Position,
    bool CounterClockwise,
    CoursePose EntryIndicator,
    CoursePose ExitIndicator,
    Vector3[] SecondaryIndicators);
