namespace RiderMotion;

/// <summary>What people do with their hands, on their feet as in the saddle.</summary>
enum Gesture
{
    None, Wave, Cheer, Clap, Talk, Pat, OnHip, Stroke,
    /// <summary>From the saddle: holds out a hand to a horse beside her, and strokes that horse's mane.</summary>
    Offer, Caress,
    /// <summary>What one does before a mirror, with something new on: at the head, on top, on the legs, on the feet.</summary>
    TipHat, SmoothTop, LookDown, ShowFoot,
    /// <summary>Aloud, from a sheet in both hands.</summary>
    Read,
}
