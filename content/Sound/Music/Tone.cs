namespace Content.Sounds;

/// <summary>One written note: when and how long in quarter beats, and its pitch as a key number (A4 is 69).</summary>
readonly record struct Tone(double Beat, double Length, int Pitch)
{
    public double End => Beat + Length;
}
