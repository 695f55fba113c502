namespace Content.Sounds;

/// <summary>A piece of music as three waves of equal length, which can be faded in and out while it plays.</summary>
sealed class Record
{
    readonly Wave[] m_stems;

    public Record(Piece piece)
    {
        var score = new Score(piece);
        Phrasing = score.Phrasing;
        m_stems = [.. Band.Play(score).Select((sides, i) => Press($"{piece.Name}, {(Stem)i}", (Stem)i, sides))];
    }

    public Phrasing Phrasing { get; }
    /// <summary>Seconds until the bar before the first phrase, where the melody begins.</summary>
    public float Upbeat => Phrasing.Bars.LastOrDefault(bar => bar < Phrasing.Starts[1]);
    public IReadOnlyList<Wave> Stems => m_stems;
    public Wave this[Stem stem] => m_stems[(int)stem];

    /// <summary>
    /// Creates the wave for a part. Plucked strings and shakers need high frequencies but no stereo; for accompaniment and melody it is the
    /// other way round, and the accompaniment has nearly nothing above five kilohertz.
    /// </summary>
    static Wave Press(string name, Stem stem, float[][] sides) => stem switch
    {
        Stem.Bed => Tape.ToWave(name, sides, Tape.Rate / 4, streams: true),
        Stem.Pulse => Tape.ToWave(name, [[.. sides[0].Zip(sides[1], (left, right) => 0.707f * (left + right))]], Tape.Rate, streams: true),
        _ => Tape.ToWave(name, sides, Tape.Rate / 2, streams: true),
    };
}
