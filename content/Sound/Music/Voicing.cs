namespace Content.Sounds;

/// <summary>The notes of a chord for four players.</summary>
sealed record Voicing(Chord Chord, int Bass, int[] Upper);
