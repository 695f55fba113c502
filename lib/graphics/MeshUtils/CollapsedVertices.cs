using System.Runtime.InteropServices;
using Quorvik.Core;

namespace Quorvik.Graphics.MeshUtils;

/// <summary>Takes out vertices whose place is no number, and everything that hangs on them.</summary>
static class CollapsedVertices
{
    /// <summary>The rest of the mesh; none when nothing is collapsed.</summary>
    /// <param name="weights">Those of the rest move to the front.</param>
    /// <param name="materials">One for each part; those of empty parts go with them.</param>
    public static MeshData? Drop(MeshData mesh, BoneWeights[] weights, List<int> materials)
    {
        var positions = MeshDataUtils.GetReadOnlyVertexDataSlice<Vector3>(mesh, VertexAttribute.Position);
        var indices = mesh.GetIndexData<ushort>();
        using var kept = new ListPoolScope<ushort>();
        using var parts = new ListPoolScope<SubMesh>();
        using var numbers = new ListPoolScope<int>();
        // First whether a vertex is used, then its new number.
        CollectionsMarshal.SetCount(numbers.List, mesh.VertexCount + 1);
        var number = CollectionsMarshal.AsSpan(numbers.List);
        number.Clear();
        foreach (var part in mesh.SubMeshes)
        {
            int start = kept.List.Count;
            for (int i = part.IndexStart; i < part.IndexStart + part.IndexCount; i += 3)
            {
                int a = part.BaseVertex + indices[i], b = part.BaseVertex + indices[i + 1], c = part.BaseVertex + indices[i + 2];
                if (float.IsNaN(positions[a].X + positions[b].X + positions[c].X)) continue;
                number[a] = number[b] = number[c] = 1;
                kept.List.AddRange(indices.Slice(i, 3));
            }
            parts.List.Add(part with { IndexStart = start, IndexCount = kept.List.Count - start });
        }
        if (kept.List.Count == indices.Length) return null;
        int count = 0;
        foreach (ref int one in number) (one, count) = (count, count + one);
        return Compact(mesh, weights, materials, number, CollectionsMarshal.AsSpan(kept.List), parts.List);
    }

    /// <param name="numbers">How many used vertices come before each one, and how many there are.</param>
    static MeshData Compact(MeshData mesh, BoneWeights[] weights, List<int> materials, ReadOnlySpan<int> numbers,
        ReadOnlySpan<ushort> kept, List<SubMesh> parts)
    {
        var rest = mesh.Sized(numbers[^1], kept.Length);
        // Whole stretches at a time: what is hidden lies together.
        for (int from = 0, to; from < mesh.VertexCount; from = to)
        {
            bool isUsed = numbers[from + 1] > numbers[from];
            for (to = from + 1; to < mesh.VertexCount && numbers[to + 1] > numbers[to] == isUsed;) to++;
            if (!isUsed) continue;
            rest.CopyVertices(mesh, from, numbers[from], to - from);
            weights.AsSpan(from, to - from).CopyTo(weights.AsSpan(numbers[from]));
        }
        var indices = rest.GetIndexData<ushort>();
        for (int i = parts.Count - 1; i >= 0; i--)
            if (parts[i].IndexCount == 0) materials.RemoveAt(i);
        foreach (var part in parts)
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
