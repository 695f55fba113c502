namespace RiderMotion;

/// <summary>Gestures of people, on foot and in the saddle.</summary>
enum Gesture
{
    None, Wave, Cheer, Clap, Talk, Pat, OnHip, Stroke,
    /// <summary>For riders: holding out a hand to a horse beside them, and stroking that horse's mane.</summary>
    Offer, Caress,
    /// <summary>Looking at new clothes in front of a mirror: hat, top, legs, shoes.</summary>
    TipHat, SmoothTop, LookDown, ShowFoot,
    /// <summary>Reading aloud from a sheet held in both hands.</summary>
    Read,
}
