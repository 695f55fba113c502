namespace Quorvik.Graphics.MeshUtils;

/// <summary>The format of an attribute, and which of the four streams contains it.</summary>
public readonly record struct VertexAttributeDescriptor(VertexAttribute Attribute, VertexAttributeFormat Format,
    int Dimension, int Stream = 0);
