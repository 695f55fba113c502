namespace Game;

/// <summary>What is baked with a garment: outer layers cover inner ones, and over thick ones others are worn in a wider cut.</summary>
readonly record struct WearableCut(int Layer, CullingRegions Covers, bool IsThick, bool HasWideCut);
