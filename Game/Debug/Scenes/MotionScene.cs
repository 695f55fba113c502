using HorseMotion;

namespace Game;

/// <summary>
/// A horse on a ring, with all that engine/Motion does: `./play --scene Motion`.
/// W and S: faster and slower. Space: jump. R: rear. T: a short timeline. M: other music. B: a bell. H: hush. G: grass or wood.
/// </summary>
static class MotionScene
{
    const float Ring = 14;

    [Scene("Motion")]
    static void Build(Scene scene)
    {
        scene.Add(new("Sun", turn: Angles.FromEuler(new(42, 140, 0)))
        {
            new Light { Kind = LightKind.Sun, Colour = Colour.Hex(0xFFE9C8), Power = 3, Shadows = true },
        });
        var floor = new SceneObject("Floor") { new MeshRenderer { Mesh = Solids.Floor, Materials = { Paint(0x7F9B50) } } };
        floor.Transform.LocalScale = new(600, 1, 600);
        scene.Add(floor);
        for (int i = 0; i < 44; i++)
        {
            var post = new SceneObject("Post", at: Vector3.Transform(new(Ring + 1.4f, 0, 0), Angles.Yaw(i * 360 / 44f))) { new MeshRenderer { Mesh = Solids.Box, Materials = { Paint(0xE8E0D0) } } };
            post.Transform.LocalScale = new(0.1f, i % 4 == 0 ? 1 : 0.3f, 0.1f);
            scene.Add(post);
        }

        var horse = new SceneObject("Horse", at: new(Ring, 0, 0))
        {
            new Animator { Set = HorseMotions.Set }.As(out var animator), new HorseSteps().As(out var steps), Sticks.Skeleton(),
        };
        scene.Add(new SceneObject("Eye") { new Camera { OnScreen = true }, new CameraDriver { BlendTime = 0.8f }.As(out var eye) });
        scene.Add(View("Side", horse.Transform, new(-7, 1.5f, 0), priority: 0, out _));
        scene.Add(View("Front", horse.Transform, new(-2, 1.8f, 4), priority: -1, out var front));
        scene.Add(new SceneObject("Ball", at: new(0, 0.5f, 0), active: false) { new MeshRenderer { Mesh = Solids.Ball, Materials = { Paint(0xC9744B) } } }.As(out var ball));
        scene.Add(new SceneObject("Show")
        {
            new Director { ["Horse"] = animator, ["Camera"] = eye, ["Ball"] = ball, Timeline = Show(front) }.As(out var director),
        });
        horse.Add(new MotionDesk { Horse = animator, Steps = steps, Director = director, Ring = Ring });
        scene.Add(horse);
        Audio.Ear = eye.Transform;
        Audio.Reach = horse.Transform;
    }

    /// <summary>The horse nods twice while a ball rolls by and a bell rings.</summary>
    static Timeline Show(VirtualCamera front) => new(5)
    {
        new MotionTrack("Horse") { { 0.5, Nod(), 0.4f, 0.4f } },
        new CameraTrack("Camera") { { 0, front, 0.8f } },
        new SwitchTrack("Ball") { { 1, 4.5 } },
        new PlaceTrack("Ball") { { 1, new(Ring - 6, 0.5f, -3), Quaternion.Identity }, { 3, new(Ring - 3, 0.5f, 0), Angles.FromEuler(new(0, 0, 180)) }, { 4.5, new(Ring - 3, 0.5f, 5), Quaternion.Identity } },
        new CallTrack("Bell") { { 1, () => Audio.Once(Tones.Bell) }, { 4.5, () => Audio.Once(Tones.Bell) } },
    };

    static Clip Nod()
    {
        float[] times = [0, 0.7f, 1.4f, 2.1f, 2.8f, 3.5f];
        Keys<Quaternion> Turn(float degrees) => new(times, [.. times.Select((_, i) => Angles.FromEuler(new(i % 2 * degrees, 0, 0)))]);
        return new()
        {
            Name = "Nod", Length = 3.5f,
            Bones = { new(Skeleton.Path[(int)Bone.Neck1], Rotation: Turn(35)), new(Skeleton.Path[(int)Bone.Head], Rotation: Turn(20)) },
        };
    }

    static SceneObject View(string name, Transform horse, Vector3 offset, int priority, out VirtualCamera view) => new(name)
    {
        new VirtualCamera
        {
            Priority = priority, Lens = new(32), Target = horse,
            Moves = { new Trail { Offset = offset }, new Compose { Screen = new(0.5f, 0.38f) } },
        }.As(out view),
    };

    static Material Paint(uint rgb) => new("Standard") { ["_Colour"] = Colour.Hex(rgb) };
}

/// <summary>The keys of the motion scene.</summary>
sealed class MotionDesk : Component
{
    static readonly NameId s_speed = "Speed", s_steering = "Steering";
    static readonly float[] s_gaits = [0, 1.6f, 3.6f, 5.8f, 10];

    readonly InputAction m_faster = new("Faster", "key/W"), m_slower = new("Slower", "key/S"), m_jump = new("Jump", "key/Space"),
        m_rear = new("Rear", "key/R"), m_show = new("Show", "key/T"), m_music = new("Music", "key/M"), m_bell = new("Bell", "key/B"),
        m_hush = new("Hush", "key/H"), m_ground = new("Ground", "key/G");

    int m_gait = 1;
    float m_speed;
    string m_under = "Grass", m_piece = "Valley";
    IDisposable? m_silence;

    public required Animator Horse { get; init; }
    public required HorseSteps Steps { get; init; }
    public required Director Director { get; init; }
    public required float Ring { get; init; }

    protected override void OnEnable()
    {
        Input.Add(new("Motion", m_faster, m_slower, m_jump, m_rear, m_show, m_music, m_bell, m_hush, m_ground));
        m_faster.Performed = () => m_gait = Math.Min(m_gait + 1, s_gaits.Length - 1);
        m_slower.Performed = () => m_gait = Math.Max(m_gait - 1, 0);
        m_jump.Performed = () => Horse.Fire("Jump");
        m_rear.Performed = () => Horse.Fire("horserear");
        m_show.Performed = Director.Play;
        m_music.Performed = () => Audio.Set("MusicSystem", m_piece = m_piece == "Valley" ? "Race" : "Valley");
        m_bell.Performed = () => Audio.Once(Tones.Bell);
        m_ground.Performed = () => m_under = m_under == "Grass" ? "Wood" : "Grass";
        m_hush.Performed = () =>
        {
            m_silence?.Dispose();
            m_silence = m_silence == null ? Audio.Hush("UI") : null;
        };
        Steps.Struck += (_, place) => Audio.Once(Tones.Hoof, place, ("Ground", m_under), ("Speed", m_speed));
        Driver.Tell("motion", () => new { state = Horse.Now().State, speed = m_speed, plays = Director.IsPlaying, time = Director.Time });
    }

    protected override void OnStart()
    {
        Sound.New(Tones.Music)!.Play();
        Audio.Set("MusicSystem", m_piece);
    }

    protected override void OnUpdate()
    {
        m_speed += Math.Clamp(s_gaits[m_gait] - m_speed, -5 * Clock.Delta, 3 * Clock.Delta);
        float angle = m_speed / Ring * Clock.Delta;
        Transform.Position = Vector3.Transform(Transform.Position, Quaternion.CreateFromAxisAngle(Vector3.UnitY, -angle));
        var out_ = Vector3.Normalize(Transform.Position);
        Transform.Rotation = Angles.Look(new(-out_.Z, 0, out_.X));
        Horse.Put(s_speed, m_speed);
        Horse.Put(s_steering, m_speed > 0.1f ? -0.3f : 0);
    }
}
