namespace Quorvik.Graphics.MeshUtils;

/// <summary>Takes out vertices whose place is no number, and everything that hangs on them.</summary>
static class CollapsedVertices
{
    /// <param name="materials">One for each part; those of empty parts go with them.</param>
    public static void Drop(ref MeshData mesh, ref BoneWeights[] weights, List<int> materials)
    {
        var positions = MeshDataUtils.GetReadOnlyVertexDataSlice<Vector3>(mesh, VertexAttribute.Position);
        var indices = mesh.GetIndexData<ushort>();
        var isUsed = new bool[mesh.VertexCount];
        var kept = new List<ushort>(indices.Length);
        var parts = new List<SubMesh>(mesh.SubMeshes.Count);
        foreach (var part in mesh.SubMeshes)
        {
            int start = kept.Count;
            for (int i = part.IndexStart; i < part.IndexStart + part.IndexCount; i += 3)
            {
                int a = part.BaseVertex + indices[i], b = part.BaseVertex + indices[i + 1], c = part.BaseVertex + indices[i + 2];
                if (float.IsNaN(positions[a].X + positions[b].X + positions[c].X)) continue;
                isUsed[a] = isUsed[b] = isUsed[c] = true;
                kept.AddRange([indices[i], indices[i + 1], indices[i + 2]]);
            }
            parts.Add(part with { IndexStart = start, IndexCount = kept.Count - start });
        }
        if (kept.Count == indices.Length) return;
        (mesh, weights) = Compact(mesh, weights, isUsed, kept, parts);
        for (int i = parts.Count - 1; i >= 0; i--)
        {
            if (parts[i].IndexCount > 0) continue;
            mesh.SubMeshes.RemoveAt(i);
            materials.RemoveAt(i);
        }
    }

    static (MeshData, BoneWeights[]) Compact(MeshData mesh, BoneWeights[] weights, bool[] isUsed, List<ushort> kept, List<SubMesh> parts)
    {
        var numbers = new int[isUsed.Length + 1];
        for (int v = 0; v < isUsed.Length; v++) numbers[v + 1] = numbers[v] + (isUsed[v] ? 1 : 0);
        var small = mesh.Sized(numbers[^1], kept.Count);
        var left = new BoneWeights[numbers[^1]];
        // Whole stretches at a time: what is hidden lies together.
        for (int from = 0, to; from < isUsed.Length; from = to)
        {
            for (to = from + 1; to < isUsed.Length && isUsed[to] == isUsed[from];) to++;
            if (!isUsed[from]) continue;
            small.CopyVertices(mesh, from, numbers[from], to - from);
            weights.AsSpan(from, to - from).CopyTo(left.AsSpan(numbers[from]));
        }
        var indices = small.GetIndexData<ushort>();
        foreach (var part in parts)
        {
            int start = numbers[part.FirstVertex];
            for (int i = part.IndexStart; i < part.IndexStart + part.IndexCount; i++)
                indices[i] = (ushort)(numbers[part.BaseVertex + kept[i]] - start);
            small.SubMeshes.Add(part with
            {
                BaseVertex = start, FirstVertex = start, VertexCount = numbers[part.FirstVertex + part.VertexCount] - start,
            });
        }
        return (small, left);
    }
}
