namespace Content.Sounds;

/// <summary>The parts of a piece: accompaniment, then strings and drums, then the melody.</summary>
enum Stem { Bed, Pulse, Tune }
