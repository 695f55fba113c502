/// <summary>Which pattern the solid parts of a thing wear.</summary>
enum ThingSkin { Common, Birch, Built }
