namespace Quorvik.Graphics.MeshUtils;

/// <summary>Sizes of vertex attributes in bytes.</summary>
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
