namespace Engine;

/// <summary>Draws the whole ground in one call: one small grid, placed many times.</summary>
sealed class TerrainGround
{
    static readonly NameId s_split = "_Split", s_cells = "_Cells";

    readonly Material m_material = new("Land/Ground");
    readonly InstancePicks m_places = new();
    readonly InstanceBuffer m_sent = new();
    readonly Mesh m_grid = new();
    int m_cells;

    public void Draw(DrawList list, in ViewPlanes view, Vector3 eye, Terrain land)
    {
        // Sliding needs an even number of cells.
        Weave(2 * Math.Clamp((int)(5 * Quality.Now.DetailBias + 0.5f), 2, 8));
        float split = MathF.Max(3 * MathF.Sqrt(4 / MathF.Max(land.PixelError, 0.5f)), TerrainPatches.LeastSplit);
        m_material[s_split] = split;
        m_material[s_cells] = (float)m_cells;
        var foot = land.Transform.Position;
        m_places.Clear();
        foreach (var patch in land.Data.Patches.Find(eye, view, foot, split, land.DetailLimit))
            m_places.Add(new Instance(Matrix4x4.CreateTranslation(foot + new Vector3(patch.X, 0, patch.Y)), new(patch.Z, 0, 0, 1)));
        if (m_places.Count == 0) return;
        m_sent.Set(m_places.Items, often: true);
        // After the things that stand on it: they hide much of the ground.
        list.Add(m_grid, 0, m_material, m_sent, 0, m_places.Count, 60);
    }

    void Weave(int cells)
    {
        if (cells == m_cells) return;
        m_cells = cells;
        int side = cells + 1;
        m_grid.Resize(side * side, cells * cells * 6, VertexParts.Positions);
        for (int i = 0; i < side * side; i++) m_grid.Positions[i] = new Vector3(i % side, 0, i / side) / cells;
        int next = 0;
        for (int z = 0; z < cells; z++)
            for (int x = 0; x < cells; x++)
            {
                uint a = (uint)(z * side + x), b = a + 1, c = a + (uint)side, d = c + 1;
                ReadOnlySpan<uint> two = (x + z) % 2 == 0 ? [a, c, d, a, d, b] : [a, c, b, b, c, d];
                two.CopyTo(m_grid.Indices[next..]);
                next += 6;
            }
        m_grid.Apply();
    }
}
