/// <summary>Selects the music of a free ride: several pieces with pauses between them. The region Hushwood has its own piece.</summary>
sealed class RideMusic
{
    const string Parameter = "RidePiece", Quiet = "Quiet", Wood = "hushwood", OfWood = "UnderPines";
    static readonly string[] s_pieces = ["OpenGate", "WalkOn", "LarkWeather"];
    /// <summary>How many seconds a piece is played.</summary>
    static readonly MinMax s_playing = new(150, 240);
    /// <summary>How many seconds the pause after a piece is.</summary>
    static readonly MinMax s_quiet = new(45, 100);
    /// <summary>
    /// How many seconds the player must be inside or outside the wood before the music changes, because paths may cross its edge
    /// repeatedly.
    /// </summary>
    const float SecondsUntilChange = 10;
    /// <summary>After so many seconds in menus the next piece begins, as after a visit to the yard.</summary>
    const float Away = 30;

    /// <summary>Kept between rides, so that each ride begins with another piece; -1 before the first one.</summary>
    static int s_piece = -1;

    double m_last = double.MinValue;
    float m_left, m_across;
    bool m_plays, m_isInWood;

    /// <summary>Called in each frame in which the music of the ride is played.</summary>
    public void Update()
    {
        float seconds = Clock.RealDelta;
        if (Clock.Now - m_last > Away) (m_plays, m_left) = (false, 0);
        m_last = Clock.Now;
        bool isInWood = PlayerUtils.GetCurrentLocationID() == Wood, turns = false;
        m_across = isInWood == m_isInWood ? 0 : m_across + seconds;
        if (m_across > SecondsUntilChange) (m_isInWood, turns) = (isInWood, m_plays);
        m_left -= seconds;
        if (m_left <= 0)
        {
            (m_plays, m_isInWood) = (!m_plays, isInWood);
            m_left = (m_plays ? s_playing : s_quiet).Any();
            // The first ride after each start of the game would otherwise always begin with the same piece.
            if (m_plays) s_piece = (s_piece < 0 ? Clock.Machine.GetUtcNow().DayOfYear : s_piece + 1) % s_pieces.Length;
            turns = true;
        }
        if (turns) Audio.Set(Parameter, !m_plays ? Quiet : m_isInWood ? OfWood : s_pieces[s_piece]);
    }

    [AtStart]
    static void Reset() => s_piece = -1;
}
