/// <summary>From how far a kind of thing is seen.</summary>
enum PrototypeCategory : byte { Small, Medium, Large }
