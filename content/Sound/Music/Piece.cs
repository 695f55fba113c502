namespace Content.Sounds;

/// <param name="Tempo">Quarters per minute.</param>
/// <param name="Bar">Quarters per bar.</param>
/// <param name="Pulse">Quarters between two strong beats.</param>
/// <param name="Form">The order of the sections.</param>
/// <param name="Swing">How late the second eighth of a beat comes, as part of an eighth.</param>
/// <param name="Muted">How much the guitarist's palm damps the strings.</param>
/// <param name="Held">How much of each chord the pad sustains; less leaves room for play.</param>
sealed record Piece(string Name, double Tempo, double Bar, double Pulse, string Form, Dictionary<char, Section> Sections, double Swing = 0,
    double Muted = 0, double Held = 1);
