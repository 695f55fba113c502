namespace Quorvik.Graphics.MeshUtils;

/// <summary>How one attribute is written, and in which of the four streams.</summary>
public readonly record struct VertexAttributeDescriptor(VertexAttribute Attribute, VertexAttributeFormat Format,
    int Dimension, int Stream = 0);
