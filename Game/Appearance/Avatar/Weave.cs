/// <summary>Patterns of cloth.</summary>
enum Weave { Plain, Stripes, Check, Dots }
