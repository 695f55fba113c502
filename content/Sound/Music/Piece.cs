namespace Content.Sounds;

/// <param name="Tempo">Quarter notes per minute.</param>
/// <param name="Bar">Quarter notes per bar.</param>
/// <param name="Pulse">Quarter notes between two strong beats.</param>
/// <param name="Form">The order of the sections.</param>
/// <param name="Swing">How late the second eighth of a beat is played, as a share of an eighth.</param>
/// <param name="Muted">How much the guitar's strings are damped by the hand.</param>
/// <param name="Held">How long the accompaniment holds each chord.</param>
sealed record Piece(string Name, double Tempo, double Bar, double Pulse, string Form, Dictionary<char, Section> Sections, double Swing = 0,
    double Muted = 0, double Held = 1);
