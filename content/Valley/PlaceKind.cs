namespace Content.Valley;

/// <summary>The purpose of a named place.</summary>
enum PlaceKind { Location, Interest, Travel }
