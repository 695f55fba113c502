namespace Engine;

/// <summary>The fixed state of a draw call. The numbers are those used in materials.</summary>
record struct DrawState
{
    public static readonly DrawState Solid = new() { Cull = 2, ZWrite = true, ZTest = 4, Source = 1, Destination = 0, Colours = 15,
        StencilComp = 8, StencilRead = 255, StencilWrite = 255 };
    public static readonly DrawState SeeThrough = Solid with { ZWrite = false, Source = 5, Destination = 10 };

    /// <summary>0 draws both sides, 1 leaves out front sides, 2 leaves out back sides.</summary>
    public byte Cull;
    /// <summary>True for triangles that are mirrored, so that front and back are exchanged.</summary>
    public bool Mirrored;
    public bool ZWrite;
    /// <summary>0 off, 1 never, 2 less, 3 equal, 4 less or equal, 5 greater, 6 not equal, 7 greater or equal, 8 always.</summary>
    public byte ZTest;
    /// <summary>
    /// 0 zero, 1 one, 2 target colour, 3 source colour, 4 1 - target colour, 5 source alpha, 6 1 - source colour, 7 target alpha, 8 1 -
    /// target alpha, 9 saturated alpha, 10 1 - source alpha.
    /// </summary>
    public byte Source, Destination;
    /// <summary>Bits: alpha 1, blue 2, green 4, red 8.</summary>
    public byte Colours;
    /// <summary>Whether alpha decides how many samples of a pixel are drawn.</summary>
    public bool Coverage;
    public byte Stencil, StencilComp, StencilRead, StencilWrite;
    /// <summary>
    /// 0 keep, 1 zero, 2 replace, 3 and 4 increase and decrease with a limit, 5 invert, 6 and 7 increase and decrease with wrapping.
    /// </summary>
    public byte StencilOp;

    public readonly bool Blends => Source != 1 || Destination != 0;
    public readonly bool UsesStencil => StencilComp != 8 || StencilOp != 0;
}
