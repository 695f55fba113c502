/// <summary>The purpose of a named place.</summary>
enum NamedPlaceKind { Interest, Travel }
