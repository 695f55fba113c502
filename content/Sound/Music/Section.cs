namespace Content.Sounds;

/// <param name="Force">How strongly the band plays here.</param>
/// <param name="Guitar">One sign per eighth: 0 the bass string, 1 to 3 the strings above, D and U strums.</param>
/// <param name="Drums">Lines of a drummer, one sign per eighth: d the skin, t the rim, s the shaker, capitals strong.</param>
/// <param name="Duet">A second voice joins below the tune.</param>
sealed record Section(string Chords, string Melody, Lead Lead, double Force, string Guitar, string Drums = "", bool Duet = false);
