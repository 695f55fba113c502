namespace Game;

/// <summary>What dressing needs to know of a garment: what it lies over, what it hides, and how much wider all above it must be.</summary>
readonly record struct GarmentCut(int Layer, BodyArea Covers, float Bulk);
