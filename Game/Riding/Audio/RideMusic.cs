/// <summary>
/// Chooses the music of a long ride: one piece after another, and between them the dale alone. Hushwood has a piece of its own.
/// </summary>
sealed class RideMusic
{
    const string Parameter = "RidePiece", Quiet = "Quiet", Wood = "hushwood", OfWood = "UnderPines";
    static readonly string[] s_pieces = ["OpenGate", "Morning", "WalkOn"];
    /// <summary>Seconds: about two rounds of a piece, and as long as one enjoys only hooves and larks.</summary>
    static readonly MinMax s_playing = new(150, 240), s_quiet = new(45, 100);
    /// <summary>Seconds on the other side of the wood's edge until the music follows: a path may cross it again and again.</summary>
    const float Settles = 10;

    int m_piece = -1;
    float m_left, m_across;
    bool m_plays, m_isInWood;

    public void Update(float seconds)
    {
        bool isInWood = PlayerUtils.GetCurrentLocationID() == Wood, turns = false;
        m_across = isInWood == m_isInWood ? 0 : m_across + seconds;
        if (m_across > Settles) (m_isInWood, turns) = (isInWood, m_plays);
        m_left -= seconds;
        if (m_left <= 0)
        {
            (m_plays, m_isInWood) = (!m_plays, isInWood);
            m_left = (m_plays ? s_playing : s_quiet).Any();
            if (m_plays) m_piece = (m_piece + 1) % s_pieces.Length;
            turns = true;
        }
        if (turns) Audio.Set(Parameter, !m_plays ? Quiet : m_isInWood ? OfWood : s_pieces[m_piece]);
    }
}
