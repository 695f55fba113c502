/// <summary>The position of a barrel, and how it must be ridden around. All positions are in world space.</summary>
readonly record struct BarrelData(
    Vector3 Position,
    bool CounterClockwise,
    CoursePose EntryIndicator,
    CoursePose ExitIndicator,
    Vector3[] SecondaryIndicators);
