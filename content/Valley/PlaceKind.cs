namespace Content.Valley;

/// <summary>What a named place is for.</summary>
enum PlaceKind { Location, Interest, Travel }
