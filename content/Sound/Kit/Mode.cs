namespace Content.Sounds;

/// <summary>A resonance: its frequency, the seconds until it has decayed by 60 dB, and its strength.</summary>
readonly record struct Mode(double Hz, double Ring, double Gain)
{
    /// <summary>Creates a resonance from the factor by which it amplifies a continuous tone; for bodies that aren't struck.</summary>
    public static Mode Lift(double hz, double ring, double gain) => new(hz, ring, gain * 13.8 / (ring * Tape.Rate));
}
