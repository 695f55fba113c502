namespace Quorvik.Graphics.MeshUtils;

/// <summary>The attributes of a vertex. Their numbers determine the order within a vertex.</summary>
public enum VertexAttribute
{
    Position, Normal, Tangent, Colour,
    TexCoord0, TexCoord1, TexCoord2, TexCoord3, TexCoord4, TexCoord5, TexCoord6, TexCoord7,
    BlendWeight, BlendIndices,
}

/// <summary>The number format of a vertex attribute.</summary>
public enum VertexAttributeFormat
{
    Float32, Float16, UNorm8, SNorm8, UNorm16, SNorm16, UInt8, SInt8, UInt16, SInt16, UInt32, SInt32,
}

public enum IndexFormat { UInt16, UInt32 }
