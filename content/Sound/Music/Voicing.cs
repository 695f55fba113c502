namespace Content.Sounds;

/// <summary>A chord laid out for four players.</summary>
sealed record Voicing(Chord Chord, int Bass, int[] Upper);
