namespace Quorvik.Graphics.MeshUtils;

/// <summary>What a vertex can know. The numbers order attributes within a record.</summary>
public enum VertexAttribute
{
    Position, Normal, Tangent, Colour,
    TexCoord0, TexCoord1, TexCoord2, TexCoord3, TexCoord4, TexCoord5, TexCoord6, TexCoord7,
    BlendWeight, BlendIndices,
}

public enum VertexAttributeFormat
{
    Float32, Float16, UNorm8, SNorm8, UNorm16, SNorm16, UInt8, SInt8, UInt16, SInt16, UInt32, SInt32,
}

public enum IndexFormat { UInt16, UInt32 }

/// <summary>How one attribute is written, and in which of the four streams.</summary>
public readonly record struct VertexAttributeDescriptor(VertexAttribute Attribute, VertexAttributeFormat Format,
    int Dimension, int Stream = 0);

/// <summary>By attribute alone.</summary>
public sealed class VertexAttributeDescriptorComparer : IComparer<VertexAttributeDescriptor>
{
    public static readonly VertexAttributeDescriptorComparer s_comparer = new();

    public int Compare(VertexAttributeDescriptor a, VertexAttributeDescriptor b) => a.Attribute.CompareTo(b.Attribute);
}

public static class VertexAttributeUtils
{
    public static int GetByteSize(VertexAttributeDescriptor descriptor) => GetByteSize(descriptor.Format, descriptor.Dimension);

    public static int GetByteSize(VertexAttributeFormat format, int dimension) => dimension * format switch
    {
        VertexAttributeFormat.Float16 or VertexAttributeFormat.UNorm16 or VertexAttributeFormat.SNorm16
            or VertexAttributeFormat.UInt16 or VertexAttributeFormat.SInt16 => 2,
        VertexAttributeFormat.UNorm8 or VertexAttributeFormat.SNorm8 or VertexAttributeFormat.UInt8 or VertexAttributeFormat.SInt8 => 1,
        _ => 4,
    };
}
