namespace Content.Sounds;

/// <summary>A note with start and length in quarter notes, and its pitch as a MIDI number (A4 is 69).</summary>
readonly record struct Tone(double Beat, double Length, int Pitch)
{
    public double End => Beat + Length;
}
