namespace Engine;

/// <summary>The order of materials: solid ones first, then those with holes, then transparent ones.</summary>
public static class RenderQueue
{
    public const int Solid = 2000;
    public const int CutOut = 2450;
    public const int SeeThrough = 3000;

    /// <summary>Whether the texture decides which pixels are drawn.</summary>
    public static bool IsCutOut(int queue) => queue is >= CutOut and < SeeThrough;
}
