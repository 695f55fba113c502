namespace Content.Animals;

/// <summary>Builds the mesh of an animal: first the skin, then eyes, beak, ears, feathers and fins.</summary>
sealed partial class AnimalSculptor
{
    const int FarTriangles = 600;

    readonly AnimalFlesh m_flesh;
    readonly bool m_isFar;
    /// <summary>Only for the right side, which is mirrored later.</summary>
    readonly List<Vector3> m_points = [], m_normals = [];
    readonly List<Colour32> m_colours = [];
    readonly List<AnimalBone> m_bones = [];
    readonly List<int> m_corners = [];

    AnimalSculptor(AnimalFlesh flesh, bool isFar) => (m_flesh, m_isFar) = (flesh, isFar);

    public static Shape Make(AnimalFlesh flesh, bool isFar = false) => new AnimalSculptor(flesh, isFar).Make();

    Shape Make()
    {
        var shape = m_flesh.Shape;
        foreach (var tube in shape.Tubes) AddTube(tube);
        if (shape.ThinLegs) AddBirdLeg(shape.Hind);
        foreach (var leaf in shape.Leaves) AddLeaf(leaf);
        foreach (var fan in shape.Fans) AddFan(fan);
        if (shape.Wing is { } wing) AddWing(wing);
        if (shape.Eye.Radius > 0 && !m_isFar) AddEye();
        var trimmings = Trimmings();
        int most = m_isFar ? Math.Min(FarTriangles, shape.Triangles) : shape.Triangles;
        return Shape.Together(Skin(most - trimmings.TriangleCount), trimmings);
    }

    /// <summary>Builds the skin: a fine mesh of one half is simplified and mirrored. The normals are those of the fine surface.</summary>
    Shape Skin(int triangles)
    {
        Vector3 head = m_flesh.Joint[(int)AnimalBone.Head], eye = EyePlace;
        float near = (head - eye).Length() * 3, hips = m_flesh.Joint[0].Y;
        float Care(Vector3 place) =>
            1 + 4 * Sdf.Ramp(near, near * 0.4f, (place - eye).Length()) + 3 * Sdf.Ramp(hips * 0.8f, hips * 0.5f, place.Y);
        var half = Nets.Half(m_flesh.Distance, m_flesh.Space);
        var skin = Reduce.To(half, triangles / 2, Care, hue: place => m_flesh.Paint(place, Vector3.UnitY)).Mirrored();
        skin.FindNormals(m_flesh.Distance, m_flesh.Size * 0.01f);
        skin.Colours = [.. skin.Points.Select((place, i) => Pack(m_flesh.Paint(place, skin.Normals[i])
            * float.Lerp(0.72f, 1, Field.Openness(m_flesh.Distance, place, skin.Normals[i], m_flesh.Size * 0.3f))))];
        Flesh.Bind(skin, m_flesh.Weights, rounds: 6);
        return skin;
    }

    Vector3 EyePlace => m_flesh.At(new(m_flesh.Shape.Eye.X, m_flesh.Shape.Eye.Y, m_flesh.Shape.Eye.Z));

    /// <summary>Packs colour and gloss into a vertex colour. Gloss is 1 for wet eyes, less for horn, and 0 for hair and feathers.</summary>
    static Colour32 Pack(Vector3 colour, float gloss = 0) => new Colour(colour.X, colour.Y, colour.Z, gloss);

    void AddEye()
    {
        float radius = m_flesh.Shape.Eye.Radius * m_flesh.Unit;
        var centre = EyePlace;
        // Moves the eye only sideways: along the normal, it would move towards the nose.
        for (int i = 0; i < 12; i++) centre.X -= (m_flesh.Distance(centre) + radius * 0.4f) * 0.8f;
        var outward = Field.Normal(m_flesh.Distance, centre, radius * 0.5f);
        var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, outward));
        var up = Vector3.Cross(outward, side);
        // Pupil, iris and the dark rim are rings of the same sphere.
        ReadOnlySpan<float> rings = [0, 0.68f, 0.74f, 1.08f, 1.5f];
        float[] opening = [.. rings];
        Vector3 pupil = new(0.03f), rim = new(0.06f, 0.05f, 0.045f);
        Grid(opening.Length, 13, (i, k) =>
        {
            float around = k * MathF.Tau / 12;
            var normal = outward * MathF.Cos(opening[i]) + (side * MathF.Cos(around) + up * MathF.Sin(around)) * MathF.Sin(opening[i]);
            var colour = i < 2 ? pupil : i < 4 ? m_flesh.Colour(Hue.Iris) : rim;
            return (centre + normal * radius, normal, Pack(colour, 1), AnimalBone.Head);
        });
    }

    /// <summary>Adds a grid of points, connected by triangles.</summary>
    void Grid(int rows, int columns, Func<int, int, (Vector3 Place, Vector3 Normal, Colour32 Colour, AnimalBone Bone)> at)
    {
        int first = m_points.Count;
        for (int i = 0; i < rows; i++)
            for (int k = 0; k < columns; k++)
            {
                var (place, normal, colour, bone) = at(i, k);
                m_points.Add(place);
                m_normals.Add(normal);
                m_colours.Add(colour);
                m_bones.Add(bone);
                if (i == 0 || k == 0) continue;
                int d = first + i * columns + k, c = d - 1, b = d - columns, a = b - 1;
                AddTriangle(a, b, d);
                AddTriangle(a, d, c);
            }
    }

    /// <summary>Adds a triangle whose front is on the side to which the normals point.</summary>
    void AddTriangle(int a, int b, int c)
    {
        var front = Vector3.Cross(m_points[b] - m_points[a], m_points[c] - m_points[a]);
        m_corners.AddRange(Vector3.Dot(front, m_normals[a] + m_normals[b] + m_normals[c]) < 0 ? [a, c, b] : [a, b, c]);
    }

    /// <summary>Returns all added parts together with their mirror image.</summary>
    Shape Trimmings()
    {
        int count = m_points.Count;
        var over = new Vector3(-1, 1, 1);
        static BoneWeights Of(AnimalBone bone) => new((ushort)bone, 0, 0, 0, Vector4.UnitX);
        var triangles = new List<int>(m_corners);
        for (int i = 0; i < m_corners.Count; i += 3)
        {
            // Triangles in the middle plane would be identical to their mirror image.
            if (m_corners.Slice(i, 3).TrueForAll(corner => MathF.Abs(m_points[corner].X) < 1e-6f)) continue;
            triangles.AddRange([m_corners[i] + count, m_corners[i + 2] + count, m_corners[i + 1] + count]);
        }
        return new([.. m_points, .. m_points.Select(place => place * over)], [.. triangles])
        {
            Normals = [.. m_normals, .. m_normals.Select(normal => normal * over)],
            Colours = [.. m_colours, .. m_colours],
            Weights = [.. m_bones.Select(Of), .. m_bones.Select(bone => Of(bone.Left()))],
        };
    }
}
