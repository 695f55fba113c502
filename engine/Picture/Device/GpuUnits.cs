namespace Engine;

/// <summary>Texture units that the engine fills itself; materials have those below.</summary>
static class GpuUnits
{
    public const int Materials = 11, Reflections = 11, SceneColour = 12, SceneDepth = 13, Shadows = 14;
    /// <summary>Those of the land; no single shader reads so many that a stage runs out of them.</summary>
    public const int Grain = 15, LandHeights = 16, LandGround = 17, LandSlopes = 18, LandLight = 19;
    /// <summary>Free for changes, so that no draw loses its textures.</summary>
    public const int Changes = 20, Count = 21;
}
