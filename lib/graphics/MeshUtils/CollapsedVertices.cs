using System.Buffers;
using System.Runtime.InteropServices;

namespace Quorvik.Graphics.MeshUtils;

/// <summary>Removes triangles with hidden vertices, whose positions are NaN.</summary>
static class CollapsedVertices
{
    /// <summary>Returns the remaining mesh; null if nothing is hidden.</summary>
    /// <param name="mesh">Must not be used afterwards if a new mesh is returned.</param>
    /// <param name="weights">The remaining weights are moved to the front.</param>
    /// <param name="materials">One for each submesh; those of empty submeshes are removed.</param>
    public static MeshData? Drop(MeshData mesh, BoneWeights[] weights, List<int> materials)
    {
        int[] numbers = ArrayPool<int>.Shared.Rent(mesh.VertexCount + 1);
        try { return Drop(mesh, weights, materials, numbers.AsSpan(0, mesh.VertexCount + 1)); }
        finally { ArrayPool<int>.Shared.Return(numbers); }
    }

    static MeshData? Drop(MeshData mesh, BoneWeights[] weights, List<int> materials, Span<int> numbers)
    {
        var positions = MeshDataUtils.GetReadOnlyVertexDataSlice<Vector3>(mesh, VertexAttribute.Position);
        var indices = mesh.GetIndexData<ushort>();
        // First marks the used vertices, then gives them new numbers. Remaining triangles are moved to the front.
        numbers.Clear();
        int kept = 0;
        foreach (ref var part in CollectionsMarshal.AsSpan(mesh.SubMeshes))
        {
            int start = kept;
            for (int i = part.IndexStart; i < part.IndexStart + part.IndexCount; i += 3)
            {
                int a = part.BaseVertex + indices[i], b = part.BaseVertex + indices[i + 1], c = part.BaseVertex + indices[i + 2];
                if (float.IsNaN(positions[a].X + positions[b].X + positions[c].X)) continue;
                numbers[a] = numbers[b] = numbers[c] = 1;
                indices.Slice(i, 3).CopyTo(indices[kept..]);
                kept += 3;
            }
            part = part with { IndexStart = start, IndexCount = kept - start };
        }
        if (kept == indices.Length) return null;
        int count = 0;
        foreach (ref int one in numbers) (one, count) = (count, count + one);
        return Compact(mesh, weights, materials, numbers, indices[..kept]);
    }

    /// <param name="numbers">For each vertex the number of used vertices before it, followed by their total number.</param>
    static MeshData Compact(MeshData mesh, BoneWeights[] weights, List<int> materials, ReadOnlySpan<int> numbers,
        ReadOnlySpan<ushort> kept)
    {
        var rest = mesh.Sized(numbers[^1], kept.Length);
        // Copies whole ranges, because hidden vertices lie next to each other.
        for (int from = 0, to; from < mesh.VertexCount; from = to)
        {
            bool isUsed = numbers[from + 1] > numbers[from];
            for (to = from + 1; to < mesh.VertexCount && numbers[to + 1] > numbers[to] == isUsed;) to++;
            if (!isUsed) continue;
            rest.CopyVertices(mesh, from, numbers[from], to - from);
            weights.AsSpan(from, to - from).CopyTo(weights.AsSpan(numbers[from]));
        }
        var indices = rest.GetIndexData<ushort>();
        for (int i = mesh.SubMeshes.Count - 1; i >= 0; i--)
            if (mesh.SubMeshes[i].IndexCount == 0) materials.RemoveAt(i);
        foreach (var part in mesh.SubMeshes)
        {
            if (part.IndexCount == 0) continue;
            int start = numbers[part.FirstVertex];
            for (int i = part.IndexStart; i < part.IndexStart + part.IndexCount; i++)
                indices[i] = (ushort)(numbers[part.BaseVertex + kept[i]] - start);
            rest.SubMeshes.Add(part with
            {
                BaseVertex = start, FirstVertex = start, VertexCount = numbers[part.FirstVertex + part.VertexCount] - start,
            });
        }
        return rest;
    }
}
