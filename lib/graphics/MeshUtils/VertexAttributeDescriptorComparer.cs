namespace Quorvik.Graphics.MeshUtils;

/// <summary>Compares only the attribute.</summary>
public sealed class VertexAttributeDescriptorComparer : IComparer<VertexAttributeDescriptor>
{
    public static readonly VertexAttributeDescriptorComparer s_comparer = new();

    public int Compare(VertexAttributeDescriptor a, VertexAttributeDescriptor b) => a.Attribute.CompareTo(b.Attribute);
}
