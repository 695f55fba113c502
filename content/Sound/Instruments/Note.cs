namespace Content.Sounds;

/// <summary>A note with times in seconds.</summary>
readonly record struct Note(double Start, double Length, double Pitch, double Force)
{
    public double End => Start + Length;
    public static double Hz(double m_pitch) => 440 * Math.Pow(2, (m_pitch - 69) / 12);
}
