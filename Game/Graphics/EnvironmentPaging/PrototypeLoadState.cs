/// <summary>How much of a kind of thing is there.</summary>
enum PrototypeLoadState : byte { Unloaded, Loading, Loaded }
