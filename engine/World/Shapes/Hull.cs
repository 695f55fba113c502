/*
 * Builds a hull by starting with a tetrahedron and wrapping it around one point after another.
 * Around runs the whole process and turns the faces into a TriangleTree. The constructor calls
 * Begin and, if that succeeds, Wrap for each point. Faces refer to points by index, and their
 * normals point outwards; Wrap depends on this to decide which faces a point can see.
 */
namespace Engine;

/// <summary>Computes the convex hull of points.</summary>
sealed class Hull
{
    readonly Vector3[] m_points;
    readonly float m_tolerance;
    readonly List<Face> m_faces = [], m_seen = [];
    readonly HashSet<(int, int)> m_edges = [];

    Hull(ReadOnlySpan<Vector3> points)
    {
        m_points = points.ToArray();
        var bounds = Bounds.Empty;
        foreach (var point in points) bounds = bounds.With(point);
        // The tolerance grows with the size of the mesh: a diagonal of 10 gives 0.0001.
        m_tolerance = 1e-5f * bounds.Size.Length();
        if (!Begin()) return;
        for (int i = 0; i < m_points.Length; i++) Wrap(i);
    }

    /// <summary>If all points lie in a plane there is no hull, so the mesh itself is used.</summary>
    public static TriangleTree Around(Mesh mesh)
    {
        var hull = new Hull(mesh.Positions);
        if (hull.m_faces.Count == 0) return MeshTriangles.Tree(mesh);
        var triangles = new uint[hull.m_faces.Count * 3];
        for (int i = 0; i < hull.m_faces.Count; i++)
        {
            var face = hull.m_faces[i];
            (triangles[i * 3], triangles[i * 3 + 1], triangles[i * 3 + 2]) = ((uint)face.A, (uint)face.B, (uint)face.C);
        }
        var tree = new TriangleTree();
        tree.Build(hull.m_points, triangles);
        return tree;
    }

    /// <summary>Begins with four points that are far apart.</summary>
    bool Begin()
    {
        if (m_points.Length < 4) return false;
        int a = Farthest(point => -point.X), b = Farthest(point => Vector3.DistanceSquared(point, m_points[a]));
        var way = Vector3.Normalize(m_points[b] - m_points[a]);
        int c = Farthest(point => Vector3.Cross(point - m_points[a], way).LengthSquared());
        var normal = Vector3.Cross(m_points[b] - m_points[a], m_points[c] - m_points[a]);
        // Fails if the points lie on a line; the negated comparison also rejects NaN.
        if (!(normal.Length() > m_tolerance * m_tolerance)) return false;
        normal = Vector3.Normalize(normal);
        int d = Farthest(point => MathF.Abs(Vector3.Dot(point - m_points[a], normal)));
        float side = Vector3.Dot(m_points[d] - m_points[a], normal);
        if (!(MathF.Abs(side) > m_tolerance)) return false;
        // The fourth point must lie behind the first face so that the normals point outwards. The
        // faces below run through each shared edge in opposite directions, which Wrap needs.
        if (side > 0) (b, c) = (c, b);
        Add(a, b, c);
        Add(a, d, b);
        Add(b, d, c);
        Add(c, d, a);
        return true;
    }

    /// <summary>Adds a point: removes the faces that are visible from it, and closes the hole.</summary>
    void Wrap(int index)
    {
        var point = m_points[index];
        m_seen.Clear();
        m_edges.Clear();
        for (int i = m_faces.Count - 1; i >= 0; i--)
        {
            var face = m_faces[i];
            if (Vector3.Dot(point - m_points[face.A], face.Normal) <= m_tolerance) continue;
            m_seen.Add(face);
            // The last face fills the gap. Since the loop runs backwards, that face has already
            // been tested.
            m_faces[i] = m_faces[^1];
            m_faces.RemoveAt(m_faces.Count - 1);
        }
        foreach (var face in m_seen)
        {
            m_edges.Add((face.A, face.B));
            m_edges.Add((face.B, face.C));
            m_edges.Add((face.C, face.A));
        }
        foreach (var (from, to) in m_edges)
            if (!m_edges.Contains((to, from))) Add(from, to, index);
    }

    void Add(int a, int b, int c)
    {
        var normal = Vector3.Cross(m_points[b] - m_points[a], m_points[c] - m_points[a]);
        // A face without area keeps a zero normal, because normalizing would give NaN. Its
        // distance to any point is then 0, so it never counts as visible.
        m_faces.Add(new(a, b, c, normal == Vector3.Zero ? normal : Vector3.Normalize(normal)));
    }

    int Farthest(Func<Vector3, float> measure)
    {
        int best = 0;
        for (int i = 1; i < m_points.Length; i++)
            if (measure(m_points[i]) > measure(m_points[best])) best = i;
        return best;
    }

    readonly record struct Face(int A, int B, int C, Vector3 Normal);
}
