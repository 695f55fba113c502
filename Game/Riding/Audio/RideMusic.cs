/// <summary>Chooses the music of a long ride: one piece after another, and between them the dale alone.</summary>
sealed class RideMusic
{
    const string Parameter = "RidePiece", Quiet = "Quiet";
    static readonly string[] s_pieces = ["OpenGate", "Morning", "WalkOn"];
    /// <summary>Seconds: about two rounds of a piece, and as long as one enjoys only hooves and larks.</summary>
    static readonly MinMax s_playing = new(150, 240), s_quiet = new(45, 100);

    int m_piece = -1;
    float m_left;
    bool m_plays;

    public void Update(float seconds)
    {
        m_left -= seconds;
        if (m_left > 0) return;
        m_plays = !m_plays;
        m_left = (m_plays ? s_playing : s_quiet).Any();
        if (m_plays) m_piece = (m_piece + 1) % s_pieces.Length;
        Audio.Set(Parameter, m_plays ? s_pieces[m_piece] : Quiet);
    }
}
