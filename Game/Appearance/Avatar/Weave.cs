namespace Game;

/// <summary>How cloth is woven or printed.</summary>
enum Weave { Plain, Stripes, Check, Dots }
