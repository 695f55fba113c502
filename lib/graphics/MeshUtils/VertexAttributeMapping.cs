namespace Quorvik.Graphics.MeshUtils;

/// <summary>The position of an attribute in a mesh and in its copy.</summary>
public readonly record struct VertexAttributeMap(VertexAttribute VertexAttribute, int SrcByteOffset, int DestByteOffset, int SrcByteSize,
    int DestByteSize, int SrcStream, int DestStream);

/// <summary>The attributes that a copy of a mesh contains. There are no gaps between them.</summary>
public readonly struct VertexAttributeMapping
{
    /// <summary>In the order in which meshes store them.</summary>
    public static readonly VertexAttribute[]
        COMPLETE_ATTRIBUTES = Enum.GetValues<VertexAttribute>(),
        ALL_ATTRIBUTES = [.. COMPLETE_ATTRIBUTES.Where(attribute => attribute < VertexAttribute.BlendWeight)],
        NO_COLOUR_ATTRIBUTES = [.. ALL_ATTRIBUTES.Where(attribute => attribute != VertexAttribute.Colour)];

    public VertexAttributeMapping(MeshData srcMeshData) : this(srcMeshData, ALL_ATTRIBUTES) { }

    public VertexAttributeMapping(MeshData srcMeshData, VertexAttribute[] allowedVertexAttributes)
    {
        Span<int> offsets = stackalloc int[4];
        var maps = new List<VertexAttributeMap>(allowedVertexAttributes.Length);
        var descriptors = new List<VertexAttributeDescriptor>(allowedVertexAttributes.Length);
        foreach (var attribute in allowedVertexAttributes)
        {
            if (!srcMeshData.HasVertexAttribute(attribute)) continue;
            var descriptor = srcMeshData.GetVertexAttribute(attribute);
            int size = VertexAttributeUtils.GetByteSize(descriptor), stream = descriptor.Stream;
            descriptors.Add(descriptor);
            maps.Add(new(attribute, srcMeshData.GetVertexAttributeOffset(attribute), offsets[stream], size, size, stream, stream));
            offsets[stream] += size;
        }
        (AttributeMaps, FinalVertexAttributeDescriptors) = ([.. maps], [.. descriptors]);
    }

    public VertexAttributeMap[] AttributeMaps { get; }
    /// <summary>The layout of the copy.</summary>
    public VertexAttributeDescriptor[] FinalVertexAttributeDescriptors { get; }

    public bool TryGetAttributeMap(VertexAttribute attribute, out VertexAttributeMap map)
    {
        foreach (var one in AttributeMaps)
        {
            if (one.VertexAttribute != attribute) continue;
            map = one;
            return true;
        }
        map = default;
        return false;
    }
}
