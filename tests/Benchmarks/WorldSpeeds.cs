/// <summary>Measures an area of four square kilometres with 5,000 objects and 24 horses, and all its queries of one frame.</summary>
static class WorldSpeeds
{
    static readonly Random s_random = new(1);
    static readonly uint s_solid = Layers.Mask("Default");

    public static void Run()
    {
        using var app = App.Start(new("speeds", "1") { Headless = true, DataFolder = Directory.CreateTempSubdirectory().FullName });
        Lands();
        for (int i = 0; i < 5000; i++) Scenes.Active.Add(Thing());
        Physics.Find(new(default, Vector3.UnitY, 1, s_solid), out _);

        Rays();
        Horses();
        Hair();
        Navigation();
    }

    static void Rays()
    {
        var casts = new Cast[1000];
        var hits = new Hit[1000];
        for (int i = 0; i < casts.Length; i++)
        {
            Vector3 from = Place(3), way = Vector3.Normalize(new(s_random.NextSingle() - 0.5f, 0, s_random.NextSingle() - 0.5f)) * 150;
            casts[i] = new(from, OnGround(from + way, 2) - from, 150, s_solid);
        }
        Speed.Measure("1,000 occlusion casts of 150 m", 1, () => Physics.Find(casts, hits));
        Speed.Measure("the same one after the other", 8, () =>
        {
            foreach (var cast in casts) Physics.Find(cast, out _);
        }, 100);
        Console.WriteLine($"      {hits.Count(hit => hit.Collider != null)} hit");
        var places = new Vector3[30];
        for (int i = 0; i < places.Length; i++) places[i] = Place(2);
        Speed.Measure("30 ground rays", 0.05, () =>
        {
            foreach (var place in places) Physics.Find(new(place, -Vector3.UnitY, 10, s_solid), out _);
        });
        Speed.Measure("200 new things in one frame, and gone again", 4, () =>
        {
            var many = new SceneObject("Many");
            for (int i = 0; i < 200; i++) many.Add(Thing());
            Scenes.Active.Add(many);
            Physics.Find(new(default, Vector3.UnitY, 1, s_solid), out _);
            many.Destroy();
            App.Frame();
        }, rounds: 30);
    }

    static void Horses()
    {
        Speed.Measure("an empty step", 0.05, () => App.Frame(1, Clock.Step));
        var riders = new SceneObject("Riders");
        for (int i = 0; i < 24; i++)
            riders.Add(new SceneObject("Horse", Place(0), Angles.Yaw(s_random.Next(360)), "Horse")
            {
                new CapsuleMotor { Centre = new(0, 1.1f, 0), Radius = 0.45f, Height = 1.8f }, new Rider(),
            });
        Scenes.Active.Add(riders);
        Speed.Measure("a step of 24 motors with 48 sphere casts", 0.5, () => App.Frame(1, Clock.Step), 1000);
        riders.Destroy();
    }

    static void Hair()
    {
        var manes = new SceneObject("Manes");
        for (int i = 0; i < 12; i++)
        {
            var horse = new SceneObject("Horse", new(i, 0, 0));
            var roots = new Transform[5];
            for (int strand = 0; strand < roots.Length; strand++)
            {
                var bone = new SceneObject("Strand", new(0, 2, strand));
                horse.Add(bone);
                roots[strand] = bone.Transform;
                for (int j = 0; j < 7; j++)
                {
                    var next = new SceneObject("Bone", new(0, -0.1f, 0));
                    bone.Add(next);
                    bone = next;
                }
            }
            horse.Add(new Springs { Roots = roots });
            manes.Add(horse);
        }
        Scenes.Active.Add(manes);
        int frame = 0;
        Speed.Measure("a frame of 12 characters with 40 spring bones each", 0.5, () =>
        {
            manes.Transform.Position = new(MathF.Sin(frame++ * 0.1f), 0, 0);
            App.Frame();
        });
        manes.Destroy();
    }

    static void Navigation()
    {
        var source = new NavSource();
        foreach (var land in Terrain.All) Add(land, source);
        for (int i = 0; i < 4000; i++)
        {
            var box = Matrix4x4.CreateScale(2 + 4 * s_random.NextSingle(), 60, 2) * Matrix4x4.CreateRotationY(s_random.Next(7));
            source.Volume(box * Matrix4x4.CreateTranslation(Place(0)), 0);
        }
        var data = Speed.Once("building 4 square kilometres", 60_000, () => source.Build(new()));
        NavMesh.Add(data);

        var places = new Vector3[1000];
        for (int i = 0; i < places.Length; i++) NavMesh.Nearest(Place(0), 50, 1, out places[i]);
        int next = 0;
        Speed.Measure("nearest place", 0.01, () => NavMesh.Nearest(places[next++ % 1000] + new Vector3(0, 1, 0), 5, 1, out _), 3000);
        Speed.Measure("edge within 15 m", 0.01, () =>
        {
            var from = places[next++ % 1000];
            NavMesh.Edge(from, from + new Vector3(15, 0, 0), 1, out _);
        }, 3000);
        var corners = new List<Vector3>();
        NavMesh.Nearest(OnGround(new(-980, 0, -980), 0), 50, 1, out var start);
        NavMesh.Nearest(OnGround(new(980, 0, 900), 0), 50, 1, out var to);
        Speed.Measure("a path across the whole map", 1, () => NavMesh.Path(start, to, 1, corners));
        Console.WriteLine($"      {NavMesh.Path(start, to, 1, corners)}, {corners.Count} corners");
        Speed.Measure("a path of any length", 1, () => NavMesh.Path(places[next++ % 1000], places[next % 1000], 1, corners), 1000);
    }

    static void Lands()
    {
        for (int i = 0; i < 4; i++)
        {
            var data = new TerrainData(new(1000, 60, 1000), 513, 2);
            for (int sample = 0; sample < data.Heights.Length; sample++)
            {
                float x = sample % 513 + i % 2 * 512, z = sample / 513 + i / 2 * 512;
                data.Heights[sample] = 0.5f + 0.2f * MathF.Sin(x * 0.02f) * MathF.Cos(z * 0.017f) + 0.05f * MathF.Sin(x * 0.11f + z * 0.1f);
            }
            Scenes.Active.Add(new SceneObject("Land", new(i % 2 * 1000 - 1000, 0, i / 2 * 1000 - 1000))
            {
                new Terrain { Data = data, DrawGround = false, DrawGrass = false }.As(out var land), new TerrainCollider { Terrain = land },
            });
        }
    }

    static void Add(Terrain land, NavSource source)
    {
        int side = land.Data.Samples;
        var corners = new Vector3[side * side];
        var cell = land.Data.Size / new Vector3(side - 1, 1, side - 1);
        for (int i = 0; i < corners.Length; i++)
            corners[i] = land.Transform.Position + new Vector3(i % side, land.Data.Heights[i], i / side) * cell;
        var triangles = new List<uint>();
        for (uint z = 0; z < side - 1; z++)
            for (uint x = 0; x < side - 1; x++)
            {
                uint a = z * (uint)side + x, b = a + (uint)side;
                triangles.AddRange(a, b, a + 1, a + 1, b, b + 1);
            }
        source.Ground(corners, triangles.ToArray(), 1);
    }

    static SceneObject Thing() => new("Thing", Place(0), Angles.Yaw(s_random.Next(360)))
    {
        s_random.Next(2) == 0 ? new BoxCollider { Size = new(4, 1.2f, 0.3f) } : new CapsuleCollider { Radius = 0.4f, Height = 8 },
    };

    static Vector3 Place(float height) => OnGround(new(s_random.NextSingle() * 1990 - 995, 0, s_random.NextSingle() * 1990 - 995), height);

    static Vector3 OnGround(Vector3 at, float height)
    {
        foreach (var land in Terrain.All)
            if (land.Height(at, out float ground, out _)) return at with { Y = ground + height };
        return at;
    }

    /// <summary>Makes a motor gallop and look for obstacles, like the horses of the game.</summary>
    sealed class Rider : Component, IMotorDriver
    {
        CapsuleMotor m_motor = null!;

        protected override void OnEnable() => (m_motor = Owner.Get<CapsuleMotor>()!).Driver = this;

        protected override void OnPreStep()
        {
            var from = m_motor.Position + Vector3.UnitY;
            Physics.Find(new(from, m_motor.Forward, 10, s_solid, 0.45f), out _);
            Physics.Find(new(from, m_motor.Forward, 20, s_solid, 0.45f), out _);
        }

        public void UpdateRotation(ref Quaternion rotation, float seconds) => rotation = Angles.Yaw(20 * seconds) * rotation;
        public void UpdateVelocity(ref Vector3 velocity, float seconds) =>
            velocity = m_motor.AlongGround(m_motor.Forward) * 8 - new Vector3(0, 9.81f * seconds, 0);
    }
}
