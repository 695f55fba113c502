/// <summary>What a named place is for.</summary>
enum NamedPlaceKind { Interest, Travel }
