namespace Engine.Tests;

public sealed class PhysicsTests : IDisposable
{
    readonly TestApp m_app = new();

    public void Dispose() => m_app.Dispose();

    [Fact]
    public void A_collider_that_turns_with_its_bone_is_found_at_its_new_position_at_once()
    {
        var horse = Ground.Put(new("Horse")
        {
            new SceneObject("Neck") { new SceneObject("Head", at: new(0, 0, 2)) { new CapsuleCollider { Height = 1 } } },
        });
        var down = new Cast(new(2, 5, 0), -Vector3.UnitY, 10, Layers.All);
        Assert.False(Physics.Find(down, out _));

        horse.Transform[0].LocalRotation = Angles.Yaw(90);
        Assert.True(Physics.Find(down, out var hit));
        Assert.Equal(4.5f, hit.Distance, 0.001f);
        Assert.Equal("Head", hit.Collider!.Owner.Name);

        horse.Active = false;
        Assert.False(Physics.Find(down, out _));
        horse.Active = true;
        Assert.True(Physics.Find(down, out _));
        hit.Collider.Owner.Get<CapsuleCollider>()!.Radius = 1;
        Physics.Find(down, out hit);
        Assert.Equal(4, hit.Distance, 0.001f);
        horse.Destroy();
        Assert.False(Physics.Find(down, out _));
    }

    [Fact]
    public void Casts_ignore_what_they_start_in_back_faces_other_layers_and_triggers()
    {
        Ground.Put(new("Near", new(0, 0, 0)) { new BoxCollider() });
        Ground.Put(new("Far", new(0, 0, 5), layer: "Fence") { new BoxCollider() });
        Ground.Put(new("Ring", new(0, 0, 3)) { new BoxCollider { IsTrigger = true } });
        var wall = Quad();
        Ground.Put(new("Back", new(0, 0, 2), Angles.Yaw(180)) { new MeshCollider { Mesh = wall } });
        Ground.Put(new("Front", new(0, 0, 8)) { new MeshCollider { Mesh = wall } });

        Assert.Equal(["Far", "Front", "Ring"], new[]
        {
            new Cast(Vector3.Zero, new(0, 0, 3), float.PositiveInfinity, Layers.All),
            new Cast(Vector3.Zero, new(0, 0, 3), float.PositiveInfinity, Layers.Mask("Default"), 0.3f),
            new Cast(Vector3.Zero, new(0, 0, 3), float.PositiveInfinity, Layers.All, 0.3f, Triggers: true),
        }.Select(cast => Physics.Find(cast, out var hit) ? hit.Collider!.Owner.Name : "nothing"));
        Assert.False(Physics.Find(new(Vector3.Zero, Vector3.Zero, 100, Layers.All), out _));
        Assert.False(Physics.Find(new(Vector3.Zero, Vector3.UnitZ, 4.4f, Layers.All), out _));
    }

    /// <summary>
    /// Just before the hit, a ball touches nothing; just after it, it does. This holds for all shapes and directions, also in batches.
    /// </summary>
    [Theory]
    [InlineData(0.4f)]
    [InlineData(0.05f)]
    [InlineData(0)]
    public void A_ball_stops_where_it_touches(float radius)
    {
        var random = new Random(7);
        Scatter(random);
        var casts = new Cast[2000];
        for (int i = 0; i < casts.Length; i++)
        {
            var from = new Vector3(random.NextSingle() * 60 - 30, random.NextSingle() * 8 + 6, random.NextSingle() * 60 - 30);
            var way = new Vector3(random.NextSingle() * 2 - 1, random.NextSingle() * 1.5f - 1.2f, random.NextSingle() * 2 - 1);
            casts[i] = new(from, way, 80, Layers.All, radius);
        }
        var hits = new Hit[casts.Length];
        Physics.Find(casts, hits);

        var touched = new Collider[64];
        int found = 0;
        for (int i = 0; i < casts.Length; i++)
        {
            Assert.Equal(Physics.Find(casts[i], out var single), hits[i].Collider != null);
            Assert.Equal(single, hits[i]);
            int startsIn = Physics.Touching(casts[i].From, casts[i].From, radius + 0.001f, Layers.All, touched);
            if (hits[i].Collider == null || startsIn > 0) continue;
            found++;
            var way = Vector3.Normalize(casts[i].Direction);
            var before = casts[i].From + way * MathF.Max(0, hits[i].Distance - 0.01f);
            var behind = casts[i].From + way * (hits[i].Distance + 0.002f);
            Assert.Equal(0, Physics.Touching(casts[i].From, before, MathF.Max(0, radius - 0.002f), Layers.All, touched));
            int count = Physics.Touching(behind, behind, radius + 0.004f, Layers.All, touched);
            Assert.Contains(hits[i].Collider, touched.Take(count));
            Assert.True(Vector3.Dot(way, hits[i].Normal) < 0);
            Assert.Equal(radius, Vector3.Distance(hits[i].Point, casts[i].From + way * hits[i].Distance), 0.004f);
            Assert.Equal(hits[i].Point, hits[i].Collider!.Nearest(hits[i].Point), (a, b) => Vector3.Distance(a, b) < 0.005f);
        }
        Assert.InRange(found, 500, 2000);
    }

    [Fact]
    public void No_vertical_ray_falls_through_a_seam_of_the_ground()
    {
        var random = new Random(4);
        var data = new TerrainData(new(512, 60, 512), 513, 2);
        for (int i = 0; i < data.Heights.Length; i++) data.Heights[i] = random.NextSingle() * 0.05f;
        Ground.Put(new("Land", new(-256, 0, -256))
        {
            new Terrain { Data = data }.As(out var land), new TerrainCollider { Terrain = land },
        });
        for (int i = 0; i < 5000; i++)
        {
            // Positions on the lines between cells, or so close that rounding moves them onto a line.
            float along = random.NextSingle() * 500 - 250, line = random.Next(-250, 250);
            if (i % 3 == 0) line = MathF.BitDecrement(line);
            var from = i % 2 == 0 ? new Vector3(along, 1000, line) : new(line, 1000, along);
            Assert.True(Physics.Find(new(from, -Vector3.UnitY, 2000, uint.MaxValue), out _), $"{from}");
        }
    }

    static void Scatter(Random random)
    {
        var data = new TerrainData(new(64, 10, 64), 33, 2);
        for (int i = 0; i < data.Heights.Length; i++) data.Heights[i] = random.NextSingle() * 0.3f;
        Ground.Put(new("Land", new(-32, 0, -32)) { new Terrain { Data = data }.As(out var land), new TerrainCollider { Terrain = land } });
        for (int i = 0; i < 100; i++)
        {
            var at = new Vector3(random.NextSingle() * 60 - 30, random.NextSingle() * 6, random.NextSingle() * 60 - 30);
            var turn = Angles.FromEuler(new(random.NextSingle() * 360, random.NextSingle() * 360, random.NextSingle() * 360));
            Collider collider = (i % 4) switch
            {
                0 => new BoxCollider { Size = new(1, 2, 3) },
                1 => new CapsuleCollider { Radius = 1 },
                2 => new CapsuleCollider { Radius = 0.5f, Height = 3 },
                _ => new MeshCollider { Mesh = Rock(), Convex = true },
            };
            Ground.Put(new($"Thing {i}", at, turn) { collider });
        }
    }

    static Mesh Quad()
    {
        var mesh = new Mesh();
        mesh.Resize(4, 6, VertexParts.Positions);
        ((Vector3[])[new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0)]).CopyTo(mesh.Positions);
        ((uint[])[0, 1, 2, 0, 2, 3]).CopyTo(mesh.Indices);
        return mesh;
    }

    /// <summary>Creates random points; the collider is their convex hull.</summary>
    static Mesh Rock()
    {
        var random = new Random(3);
        var mesh = new Mesh();
        mesh.Resize(40, 0, VertexParts.Positions);
        foreach (ref var point in mesh.Positions)
            point = Vector3.Transform(new(1, 0.7f, 1.5f), Angles.FromEuler(new(random.Next(360), random.Next(360), random.Next(360))));
        return mesh;
    }
}
