namespace Engine;

/// <summary>
/// The bounding box of the vertices around each bone of a mesh. Moving these boxes with the bones gives the bounds of the posed mesh.
/// </summary>
sealed class BoneBounds
{
    const float Least = 0.05f;
    readonly Bounds[] m_boxes;

    public BoneBounds(Mesh mesh)
    {
        m_boxes = new Bounds[Math.Max(1, mesh.BindPoses.Length)];
        Array.Fill(m_boxes, Bounds.Empty);
        var weights = mesh.Weights;
        var positions = mesh.Positions;
        for (int i = 0; i < weights.Length; i++)
        {
            var (a, b, c, d, shares) = weights[i];
            Add(mesh, a, shares.X, positions[i]);
            Add(mesh, b, shares.Y, positions[i]);
            Add(mesh, c, shares.Z, positions[i]);
            Add(mesh, d, shares.W, positions[i]);
        }
    }

    void Add(Mesh mesh, int bone, float share, Vector3 position)
    {
        if (share < Least || bone >= mesh.BindPoses.Length) return;
        m_boxes[bone] = m_boxes[bone].With(Vector3.Transform(position, mesh.BindPoses[bone]));
    }

    public Bounds Placed(ReadOnlySpan<Matrix4x4> bones)
    {
        var all = Bounds.Empty;
        for (int i = 0; i < bones.Length && i < m_boxes.Length; i++)
            if (m_boxes[i].Min.X <= m_boxes[i].Max.X) all = all.With(m_boxes[i].Placed(bones[i]));
        return all;
    }
}
