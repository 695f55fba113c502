namespace Content.Sounds;

/// <summary>One note as a player sees it, in seconds.</summary>
readonly record struct Note(double Start, double Length, double Pitch, double Force)
{
    public double End => Start + Length;
    public static double Hz(double m_pitch) => 440 * Math.Pow(2, (m_pitch - 69) / 12);
}
