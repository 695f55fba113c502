namespace Engine;

/// <summary>The variants of a shader; each combination is compiled separately.</summary>
[Flags]
enum ShaderUse
{
    Plain = 0, Skinned = 1, Shadow = 2, CutOut = 4, Fades = 8, SmoothEdges = 16,
    /// <summary>Covers the whole target instead of drawing a mesh.</summary>
    Whole = 32,
    /// <summary>The target stores linear values instead of sRGB.</summary>
    Raw = 64,
    Medium = 128, High = 256,
    Sky = 512 | Whole,
    NearLights = 1024,
}

/// <summary>What the engine adds to a shader: lighting; nothing; a full-screen shape; clipping for canvases.</summary>
enum ShaderKind { Lit, Plain, Fill, Canvas }
