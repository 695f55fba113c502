/// <summary>Regions of a body that wearables can hide.</summary>
[Flags]
enum CullingRegions : ulong
{
    None = 0,
    Region1 = 1ul << 0, Region2 = 1ul << 1, Region3 = 1ul << 2, Region4 = 1ul << 3,
    Region5 = 1ul << 4, Region6 = 1ul << 5, Region7 = 1ul << 6, Region8 = 1ul << 7,
    Region9 = 1ul << 8, Region10 = 1ul << 9, Region11 = 1ul << 10, Region12 = 1ul << 11,
    Region13 = 1ul << 12, Region14 = 1ul << 13, Region15 = 1ul << 14, Region16 = 1ul << 15,
    Region17 = 1ul << 16, Region18 = 1ul << 17, Region19 = 1ul << 18, Region20 = 1ul << 19,
    Region21 = 1ul << 20, Region22 = 1ul << 21, Region23 = 1ul << 22, Region24 = 1ul << 23,
    Region25 = 1ul << 24, Region26 = 1ul << 25, Region27 = 1ul << 26, Region28 = 1ul << 27,
    Region29 = 1ul << 28, Region30 = 1ul << 29, Region31 = 1ul << 30, Region32 = 1ul << 31,
    Region33 = 1ul << 32, Region34 = 1ul << 33, Region35 = 1ul << 34, Region36 = 1ul << 35,
    Region37 = 1ul << 36, Region38 = 1ul << 37, Region39 = 1ul << 38, Region40 = 1ul << 39,
    Region41 = 1ul << 40, Region42 = 1ul << 41, Region43 = 1ul << 42, Region44 = 1ul << 43,
    Region45 = 1ul << 44, Region46 = 1ul << 45, Region47 = 1ul << 46, Region48 = 1ul << 47,
    Region49 = 1ul << 48, Region50 = 1ul << 49, Region51 = 1ul << 50, Region52 = 1ul << 51,
    Region53 = 1ul << 52, Region54 = 1ul << 53, Region55 = 1ul << 54, Region56 = 1ul << 55,
    Region57 = 1ul << 56, Region58 = 1ul << 57, Region59 = 1ul << 58, Region60 = 1ul << 59,
    Region61 = 1ul << 60, Region62 = 1ul << 61, Region63 = 1ul << 62, Region64 = 1ul << 63,
}

static class CullingRegionsUtils
{
    /// <summary>Splits the mask for shaders: the lower half, then the upper one.</summary>
    public static (uint X, uint Y) ToUInt2(CullingRegions value) => ((uint)value, (uint)((ulong)value >> 32));
}
