namespace Engine;

/// <summary>Texture units that the engine fills itself; materials have those below.</summary>
static class GpuUnits
{
    public const int Materials = 11, Reflections = 11, SceneColour = 12, SceneDepth = 13, Shadows = 14;
}
