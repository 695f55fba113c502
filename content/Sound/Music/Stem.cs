namespace Content.Sounds;

/// <summary>What plays together in a piece: harmony first, then strings and drums, then the tune.</summary>
enum Stem { Bed, Pulse, Tune }
