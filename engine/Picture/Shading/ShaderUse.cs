namespace Engine;

/// <summary>What a program is needed for; each combination is compiled on its own.</summary>
[Flags]
enum ShaderUse
{
    Plain = 0, Skinned = 1, Shadow = 2, CutOut = 4, Fades = 8, SmoothEdges = 16,
    /// <summary>Covers the whole target instead of drawing a mesh.</summary>
    Whole = 32,
    /// <summary>The target takes light as it is, not as the eye sees it.</summary>
    Raw = 64,
    Medium = 128, High = 256,
    Sky = 512 | Whole,
    NearLights = 1024,
}

/// <summary>What the engine adds to a shader: light; none; it fills the target; it draws interface.</summary>
enum ShaderKind { Lit, Plain, Fill, Canvas }
