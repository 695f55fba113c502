namespace Content.Tests;

public class KitTests
{
    static float Bean(Vector3 p)
    {
        float bone = Sdf.RoundCone(p, new(0, 0, -0.5f), new(0, 0.3f, 0.4f), 0.3f, 0.2f);
        return Sdf.Join(bone, Sdf.Ellipsoid(p, new(0.4f, 0, 0), new(0.3f, 0.2f, 0.2f)), 0.1f);
    }

    static float TwoBeans(Vector3 p) => Bean(p with { X = MathF.Abs(p.X) });
    static readonly Space s_space = new(new(-1), new(1), 0.04f);

    [Fact]
    public void Simplified_surfaces_stay_closed_and_face_outwards()
    {
        foreach (var fine in (Shape[])[Nets.Whole(TwoBeans, s_space), Nets.Half(TwoBeans, s_space).Mirrored()])
        {
            var shape = Reduce.To(fine, 600);
            Assert.InRange(shape.TriangleCount, 500, 600);
            var edges = new HashSet<(int, int)>();
            for (int i = 0; i < shape.Triangles.Length; i++)
                Assert.True(edges.Add((shape.Triangles[i], shape.Triangles[i % 3 == 2 ? i - 2 : i + 1])));
            Assert.All(edges, edge => Assert.Contains((edge.Item2, edge.Item1), edges));
            Assert.All(shape.Points, p => Assert.InRange(TwoBeans(p), -0.002f, 0.002f));
            // The volume is only positive when the triangles face outwards.
            float volume = 0;
            for (int f = 0; f < shape.TriangleCount; f++)
                volume += Vector3.Dot(shape.Corner(f, 0), Vector3.Cross(shape.Corner(f, 1), shape.Corner(f, 2))) / 6;
            Assert.InRange(volume, 0.3f, 0.6f);
        }
    }

    [Fact]
    public void Flattened_islands_keep_their_size_and_never_overlap()
    {
        var (shape, islands) = Unwrap.Cut(Reduce.To(Nets.Whole(Bean, s_space), 800), new Halves());
        Assert.Equal([1, 2], islands.Select(island => island.Id));
        Flatten.Lay(shape, islands);
        float density = Atlas.Pack(shape, islands);
        Assert.All(shape.Uvs, uv => Assert.True(uv is { X: > 0 and < 1, Y: > 0 and < 1 }));

        // Without margins, each texel belongs to one triangle, and their total area is that of the surface.
        shape.FindNormals(Bean);
        const int Size = 512;
        var sheet = new Sheet(shape, islands, Size);
        var island = new int[Size * Size];
        var clashes = 0;
        sheet.Paint((texel, _, place, _, _) =>
        {
            int id = new Halves().Island(place);
            if (island[texel] != 0 && island[texel] != id && MathF.Abs(place.Y) > 0.12f) Interlocked.Increment(ref clashes);
            island[texel] = id;
        });
        Assert.Equal(0, clashes);
        float area = 0, flat = 0;
        for (int f = 0; f < shape.TriangleCount; f++)
        {
            var (a, b, c) = (shape.Uvs[shape.Triangles[f * 3]], shape.Uvs[shape.Triangles[f * 3 + 1]],
                shape.Uvs[shape.Triangles[f * 3 + 2]]);
            Vector2 u = b - a, v = c - a;
            area += Vector3.Cross(shape.Corner(f, 1) - shape.Corner(f, 0), shape.Corner(f, 2) - shape.Corner(f, 0)).Length();
            flat += MathF.Abs(u.X * v.Y - u.Y * v.X) / (density * density);
        }
        Assert.InRange(flat / area, 0.85f, 1.15f);
    }

    [Fact]
    public void Material_borders_stay_in_place_when_a_surface_is_simplified()
    {
        var shape = Reduce.To(Tailor.Dye(Nets.Whole(Bean, s_space), 1, p => p.Z - 0.1f), 500);
        for (int i = 0; i < shape.Triangles.Length; i++)
        {
            float z = shape.Corner(i / 3, i % 3).Z;
            Assert.True(shape.LookOf(i / 3) == 1 ? z < 0.101f : z > 0.099f);
        }
        Assert.Equal([0, 1], shape.Looks.Distinct().Order());
    }

    [Fact]
    public void Points_are_bound_to_the_four_strongest_of_their_bones()
    {
        var shape = new Shape([Vector3.Zero, Vector3.UnitX, Vector3.UnitY], [0, 1, 2]);
        Flesh.Bind(shape, _ => [1, 0, 4, 2, 0.5f, 3]);
        var bound = shape.Weights[1];
        Assert.Equal((2, 5, 3, 0), (bound.A, bound.B, bound.C, bound.D));
        Assert.True(Vector4.Distance(new(0.4f, 0.3f, 0.2f, 0.1f), bound.Shares) < 1e-6f);
    }

    sealed class Halves : ICuttingPattern
    {
        public int Island(Vector3 place) => place.Y > 0 ? 1 : 2;
        public int Cuts => 0;
        public (bool Side, bool Open) Cut(int island, int cut, Vector3 place, Vector3 normal) => default;
    }
}
