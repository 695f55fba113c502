/// <summary>The texture for the solid parts of an object.</summary>
enum ThingSkin { Common, Birch, Built }
