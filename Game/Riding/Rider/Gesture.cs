namespace RiderMotion;

/// <summary>What people do with their hands, on their feet as in the saddle.</summary>
enum Gesture
{
    None, Wave, Cheer, Clap, Talk, Pat, OnHip, Stroke,
    /// <summary>What one does before a mirror, with something new on: at the head, on top, on the legs, on the feet.</summary>
    TipHat, SmoothTop, LookDown, ShowFoot,
}
