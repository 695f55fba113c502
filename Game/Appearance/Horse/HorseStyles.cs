/// <summary>Styles of a mane.</summary>
enum ManeStyle { Long, Short, Plaited, Hogged }

/// <summary>Styles of a tail.</summary>
enum TailStyle { Long, Banged, Wavy, Plaited, Tied }
