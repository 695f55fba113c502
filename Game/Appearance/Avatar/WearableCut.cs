/// <summary>
/// Baked properties of a garment: its layer (outer layers cover inner ones), what it covers, and whether it is thick, so that others over
/// it need their wide cut.
/// </summary>
readonly record struct WearableCut(int Layer, CullingRegions Covers, bool IsThick, bool HasWideCut);
