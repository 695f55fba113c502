namespace Engine;

/// <summary>The texture units that the engine fills itself; lower ones belong to materials.</summary>
static class GpuUnits
{
    public const int Materials = 11, Reflections = 11, SceneColour = 12, SceneDepth = 13, Shadows = 14;
    /// <summary>The textures of the land. No shader uses so many of them that it exceeds the limit of a stage.</summary>
    public const int Grain = 15, LandHeights = 16, LandGround = 17, LandSlopes = 18, LandLight = 19;
    /// <summary>Used to change textures without replacing those of the current draw.</summary>
    public const int Changes = 20;
    public const int Count = 21;
}
