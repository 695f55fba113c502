namespace Engine;

/// <summary>When a material is drawn: what is solid first, then what has holes, and at last what can be seen through.</summary>
public static class RenderQueue
{
    public const int Solid = 2000;
    public const int CutOut = 2450;
    public const int SeeThrough = 3000;

    /// <summary>Drawn like the solid ones, but pixel by pixel as the texture says.</summary>
    public static bool IsCutOut(int queue) => queue is >= CutOut and < SeeThrough;
}
