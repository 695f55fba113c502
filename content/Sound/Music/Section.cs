namespace Content.Sounds;

/// <summary>A part of a piece of music: chords, melody, and what guitar and drums play.</summary>
/// <param name="Force">How strongly the section is played; 0 is silence.</param>
/// <param name="Guitar">One character per eighth: 0 is the bass string, 1 to 3 are the strings above it, D and U are strums.</param>
/// <param name="Drums">
/// Lines for the drummer with one character per eighth: d is the skin, t the rim, s the shaker; capital letters are louder.
/// </param>
/// <param name="Duet">Adds a second voice below the melody.</param>
sealed record Section(string Chords, string Melody, Lead Lead, double Force, string Guitar, string Drums = "", bool Duet = false)
{
    /// <summary>
    /// A pause of so many bars in 4/4 time. Write it as the first section of a piece: the game starts a piece after its pause, and plays
    /// the pause when the piece repeats.
    /// </summary>
    public static Section Rest(int bars, string chord) => new(Repeat(chord, bars), Repeat("-w", bars), default, Force: 0, Guitar: ".");

    static string Repeat(string bar, int bars) => string.Join(" | ", Enumerable.Repeat(bar, bars));
}
