namespace Engine;

/// <summary>How pixels reach the target; numbers as materials give them.</summary>
record struct DrawState
{
    public static readonly DrawState Solid = new() { Cull = 2, ZWrite = true, ZTest = 4, Source = 1, Destination = 0, Colours = 15,
        StencilComp = 8, StencilRead = 255, StencilWrite = 255 };
    public static readonly DrawState SeeThrough = Solid with { ZWrite = false, Source = 5, Destination = 10 };

    /// <summary>0 draws both sides, 1 leaves out front sides, 2 leaves out back sides.</summary>
    public byte Cull;
    /// <summary>The triangles are mirrored, so their front is the other side.</summary>
    public bool Mirrored;
    public bool ZWrite;
    /// <summary>0 off, then: never, less, equal, less or equal, greater, not equal, greater or equal, always.</summary>
    public byte ZTest;
    /// <summary>
    /// 0 to 10: zero, one, target colour, own colour, 1 - target colour, own alpha, 1 - own colour, target alpha, 1 - target alpha,
    /// saturated alpha, 1 - own alpha.
    /// </summary>
    public byte Source, Destination;
    /// <summary>Bits: alpha 1, blue 2, green 4, red 8.</summary>
    public byte Colours;
    /// <summary>Alpha decides how many samples of a pixel are drawn.</summary>
    public bool Coverage;
    public byte Stencil, StencilComp, StencilRead, StencilWrite;
    /// <summary>0 keep, 1 zero, 2 replace, 3 and 4 count and stop at the end, 5 invert, 6 and 7 count round.</summary>
    public byte StencilOp;

    public readonly bool Blends => Source != 1 || Destination != 0;
    public readonly bool UsesStencil => StencilComp != 8 || StencilOp != 0;
}
