namespace Content.Sounds;

/// <summary>One way a thing rings: its pitch, the seconds until it is 60 dB down, and its strength.</summary>
readonly record struct Mode(double Hz, double Ring, double Gain)
{
    /// <summary>A resonance given by how much it lifts a steady tone, for bodies that are played through rather than knocked.</summary>
    public static Mode Lift(double hz, double ring, double gain) => new(hz, ring, gain * 13.8 / (ring * Tape.Rate));
}
