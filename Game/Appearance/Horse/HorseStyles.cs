/// <summary>How a mane is worn.</summary>
enum ManeStyle { Long, Short, Plaited, Hogged }

/// <summary>How a tail is worn.</summary>
enum TailStyle { Long, Banged, Wavy, Plaited, Tied }
