namespace Engine;

/// <summary>
/// Draws the ground by repeating one small grid. If the quality makes it coarser, the part around the camera keeps a finer grid.
/// </summary>
sealed class TerrainGround
{
    /// <summary>The distance from the camera within which the ground always has full detail, in metres.</summary>
    public const float Near = 40;
    const int MostSteps = 5;

    readonly Grid m_near = new(), m_far = new();

    public void Draw(DrawList list, in ViewPlanes view, Vector3 eye, Terrain land)
    {
        float split = MathF.Max(3 * MathF.Sqrt(4 / MathF.Max(land.PixelError, 0.5f)), TerrainPatches.LeastSplit);
        // The transition between detail levels needs an even number of cells.
        int cells = 2 * Math.Clamp(MostSteps - land.DetailLimit, 2, MostSteps);
        bool hasNear = land.DetailLimit > 0;
        m_far.Begin(cells, split * 1.55f, split * 1.95f);
        // This grid is twice as fine, and becomes as coarse as the others at its edge.
        m_near.Begin(cells * 2, Near * 0.6f / land.Data.Patches.LeafSize, Near * 0.95f / land.Data.Patches.LeafSize);
        var foot = land.Transform.Position;
        foreach (var patch in land.Data.Patches.Find(eye, view, foot, split))
        {
            var corner = foot + new Vector3(patch.X, 0, patch.Y);
            (hasNear && IsNear(corner, patch.Z, eye) ? m_near : m_far).Add(corner, patch.Z);
        }
        m_near.Draw(list);
        m_far.Draw(list);
    }

    static bool IsNear(Vector3 corner, float size, Vector3 eye)
    {
        var away = new Vector2(eye.X - Math.Clamp(eye.X, corner.X, corner.X + size), eye.Z - Math.Clamp(eye.Z, corner.Z, corner.Z + size));
        return away.LengthSquared() < Near * Near;
    }

    /// <summary>One mesh and the positions at which it is drawn.</summary>
    sealed class Grid
    {
        static readonly NameId s_slide = "_Slide", s_cells = "_Cells";

        readonly Material m_material = new("Land/Ground");
        readonly InstancePicks m_places = new();
        readonly InstanceBuffer m_sent = new();
        readonly Mesh m_mesh = new();
        int m_cells;

        /// <summary>
        /// The vertices slide towards the coarser grid between these two distances, which are counted in sides of a square.
        /// </summary>
        public void Begin(int cells, float slidesFrom, float slidesTo)
        {
            Weave(cells);
            m_material[s_slide] = new Vector4(slidesFrom, slidesTo, 0, 0);
            m_material[s_cells] = (float)cells;
            m_places.Clear();
        }

        public void Add(Vector3 corner, float size) =>
            m_places.Add(new Instance(Matrix4x4.CreateTranslation(corner), new(size, 0, 0, 1)));

        public void Draw(DrawList list)
        {
            if (m_places.Count == 0) return;
            m_sent.Set(m_places.Items, often: true);
            // Drawn after the objects that stand on it, because they hide much of the ground.
            list.Add(m_mesh, 0, m_material, m_sent, 0, m_places.Count, 60);
        }

        void Weave(int cells)
        {
            if (cells == m_cells) return;
            m_cells = cells;
            int side = cells + 1;
            m_mesh.Resize(side * side, cells * cells * 6, VertexParts.Positions);
            for (int i = 0; i < side * side; i++) m_mesh.Positions[i] = new Vector3(i % side, 0, i / side) / cells;
            int next = 0;
            for (int z = 0; z < cells; z++)
                for (int x = 0; x < cells; x++)
                {
                    uint a = (uint)(z * side + x), b = a + 1, c = a + (uint)side, d = c + 1;
                    ReadOnlySpan<uint> two = (x + z) % 2 == 0 ? [a, c, d, a, d, b] : [a, c, b, b, c, d];
                    two.CopyTo(m_mesh.Indices[next..]);
                    next += 6;
                }
            m_mesh.Apply();
        }
    }
}
