namespace Content.Valley;

/// <summary>Renders the contents of each pixel: object, distance, direction of the surface, and colour.</summary>
sealed class ClueCanvas
{
    public const int Width = 1536, Height = 960;
    const float Closest = 0.15f;

    readonly record struct Corner(Vector3 Seen, Vector3 Normal, Vector4 Colour, Vector2 Uv);

    readonly ClueScenery m_scenery;
    readonly Matrix4x4 m_view;
    readonly float m_scale;

    public readonly float[] Depth = new float[Width * Height];
    public readonly Vector3[] Normal = new Vector3[Width * Height], Colour = new Vector3[Width * Height],
        Place = new Vector3[Width * Height];
    /// <summary>0 for the sky, 1 for the terrain.</summary>
    public readonly int[] Thing = new int[Width * Height];

    public ClueCanvas(ClueScenery scenery, Vector3 eye, Vector3 to, float degreesWide)
    {
        (m_scenery, Eye) = (scenery, eye);
        Matrix4x4.Invert(Matrix4x4.CreateFromQuaternion(Angles.Look(to - eye)), out m_view);
        m_scale = Width / 2 / MathF.Tan(float.DegreesToRadians(degreesWide) / 2);
        Array.Fill(Depth, float.PositiveInfinity);
    }

    public Vector3 Eye { get; }
    /// <summary>Distance in metres within which leaves are left out.</summary>
    public float Clear { get; init; }

    public bool MaySee(Vector3 place, float radius)
    {
        var seen = Vector3.Transform(place - Eye, m_view);
        return seen.Z > -radius && MathF.Abs(seen.X) < radius + MathF.Max(seen.Z, 0) * Width / 2 / m_scale;
    }

    /// <summary>Draws a triangle of the terrain.</summary>
    public void Triangle(Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
        Fill(Of(a), Of(b), Of(c), isLeafy: false, thing: 1);
        Corner Of(Vector3 place) => new(Vector3.Transform(place - Eye, m_view), normal, new(0, 0, 0, 1), default);
    }

    public void Draw(Mesh mesh, int part, in Matrix4x4 place, bool isLeafy, int thing)
    {
        var range = mesh.SubMeshes.Count > part ? mesh.SubMeshes[part] : new(0, mesh.Indices.Length);
        Span<Corner> corners = stackalloc Corner[3];
        for (int i = range.IndexStart; i < range.IndexStart + range.IndexCount; i += 3)
        {
            for (int k = 0; k < 3; k++)
            {
                int at = (int)mesh.Indices[i + k];
                var (uv, tint) = (mesh.Uv(0)[at], mesh.Colours[at]);
                var seen = Vector3.Transform(Vector3.Transform(mesh.Positions[at], place) - Eye, m_view);
                // Pictures of leaves always face the viewer.
                if (isLeafy) seen += new Vector3(uv.Z, uv.W, 0) * place.M22;
                corners[k] = new(seen, Vector3.TransformNormal(mesh.Normals[at], place), new Vector4(tint.R, tint.G, tint.B, tint.A) / 255,
                    new(uv.X, uv.Y));
            }
            Fill(corners[0], corners[1], corners[2], isLeafy, thing);
        }
    }

    void Fill(in Corner a, in Corner b, in Corner c, bool isLeafy, int thing)
    {
        float closest = isLeafy ? Clear : Closest;
        if (a.Seen.Z < closest || b.Seen.Z < closest || c.Seen.Z < closest) return;
        Vector2 pa = Project(a.Seen), pb = Project(b.Seen), pc = Project(c.Seen);
        float area = (pb.X - pa.X) * (pc.Y - pa.Y) - (pc.X - pa.X) * (pb.Y - pa.Y);
        if (MathF.Abs(area) < 1e-5f) return;
        var (min, max) = (Vector2.Min(pa, Vector2.Min(pb, pc)), Vector2.Max(pa, Vector2.Max(pb, pc)));
        int left = Math.Max(0, (int)min.X), right = Math.Min(Width - 1, (int)max.X), low = Math.Max(0, (int)min.Y),
            high = Math.Min(Height - 1, (int)max.Y);
        for (int y = low; y <= high; y++)
            for (int x = left; x <= right; x++)
            {
                float px = x + 0.5f, py = y + 0.5f;
                float wb = ((px - pa.X) * (pc.Y - pa.Y) - (pc.X - pa.X) * (py - pa.Y)) / area,
                    wc = ((pb.X - pa.X) * (py - pa.Y) - (px - pa.X) * (pb.Y - pa.Y)) / area, wa = 1 - wb - wc;
                if (wa < 0 || wb < 0 || wc < 0) continue;
                // Corrects the shares for perspective.
                (wa, wb, wc) = (wa / a.Seen.Z, wb / b.Seen.Z, wc / c.Seen.Z);
                float depth = 1 / (wa + wb + wc);
                int at = y * Width + x;
                if (depth >= Depth[at]) continue;
                (wa, wb, wc) = (wa * depth, wb * depth, wc * depth);
                var uv = a.Uv * wa + b.Uv * wb + c.Uv * wc;
                if (isLeafy && m_scenery.LeafAt(uv.X, uv.Y) < 0.5f) continue;
                Depth[at] = depth;
                Thing[at] = thing;
                Normal[at] = Vector3.Normalize(a.Normal * wa + b.Normal * wb + c.Normal * wc);
                Colour[at] = (a.Colour * wa + b.Colour * wb + c.Colour * wc).AsVector3();
                Place[at] = a.Seen * wa + b.Seen * wb + c.Seen * wc;
            }
    }

    Vector2 Project(Vector3 seen) => new(seen.X / seen.Z * m_scale + Width / 2, seen.Y / seen.Z * m_scale + Height / 2);

    /// <summary>Returns the direction of a pixel's surface: X to the right, Y up, Z away from the viewer.</summary>
    public Vector3 Turned(int at) => Vector3.TransformNormal(Normal[at], m_view);

    /// <summary>Returns the position of a pixel in the valley.</summary>
    public Vector3 InWorld(int at) => Eye + Vector3.TransformNormal(Place[at], Matrix4x4.Transpose(m_view));
}
