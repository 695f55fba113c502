using HorseMotion;

namespace Game;

using static Pieces;

/// <summary>A horse on a ring, with all that engine/Motion does at the press of a button: `./play --scene Motion`.</summary>
static class MotionScene
{
    const float Ring = 14;

    [Scene("Motion")]
    static async Task Build(Scene scene)
    {
        await HorsePresets.Load();
        scene.Add(new("Sun", turn: Angles.FromEuler(new(42, 140, 0)))
        {
            new Light { Kind = LightKind.Sun, Colour = Colour.Hex(0xFFE9C8), Power = 3, Shadows = true },
        });
        scene.Add(Block("Floor", Solids.Floor, 0x7F9B50, Vector3.Zero, new(600, 1, 600)));
        for (int i = 0; i < 44; i++)
            scene.Add(Block("Post", Solids.Box, 0xE8E0D0, Vector3.Transform(new(Ring + 1.4f, 0, 0), Angles.Yaw(i * 360 / 44f)),
                new(0.1f, i % 4 == 0 ? 1 : 0.3f, 0.1f)));

        var horse = Horses.Build(out Horse3DInstanceUI shown);
        shown.Init(HorsePresets.Saddled(0));
        horse.Transform.Position = new(Ring, 0, 0);
        scene.Add(new SceneObject("Eye") { new Camera { OnScreen = true }, new CameraDriver { BlendTime = 0.8f }.As(out var eye) });
        scene.Add(View("Side", horse.Transform, new(-7, 1.5f, 0), priority: 0, out _));
        scene.Add(View("Front", horse.Transform, new(-3, 1.7f, 5.5f), priority: -1, out var front));
        scene.Add(Block("Ball", Solids.Ball, 0xC9744B, default, Vector3.One, active: false).As(out var ball));
        scene.Add(new SceneObject("Show")
        {
            new Director { ["Horse"] = shown.Figure.Owner, ["Camera"] = eye, ["Ball"] = ball, Timeline = Show(front) }.As(out var director),
        });
        horse.Add(new MotionRing { Horse = shown.Animator!, Steps = shown.Figure.Owner.Get<HorseSteps>()!,
            Radius = Ring }.As(out var ring));
        scene.Add(horse);
        scene.Add(Panel(ring, director));
        (Audio.Ear, Audio.Reach) = (eye.Transform, horse.Transform);
        Sound.New(Tones.Music)!.Play();
        Audio.Set("MusicSystem", "Valley");
        Driver.Tell("motion", () => new { state = ring.Horse.Now().State, speed = ring.Speed, show = director.Time });
    }

    static Box Panel(MotionRing ring, Director director)
    {
        IDisposable? silence = null;
        return new("Panel")
        {
            new Canvas(),
            Cinema(out var film),
            new Box("Column", Pin.At(Align.Left, 420, 980, x: 40))
            {
                new Column { Spacing = 14 },
                Heading("Speed", 40),
                new Box("Speed") { new LayoutElement { Min = new(-1, 72) }, Slider(0.16f, share => ring.Wish = share * 12) },
                Button("Jump", () => ring.Horse.Fire("Jump")),
                Button("Rear", () => ring.Horse.Fire("horserear")),
                Button("Timeline", director.Play),
                Button("Film", film.Play),
                Button("Bell", () => Audio.Once(Tones.Bell)),
                Button("Valley", () => Audio.Set("MusicSystem", "Valley")),
                Button("Race", () => Audio.Set("MusicSystem", "Race")),
                Button("Wood or grass", () => ring.Ground = ring.Ground == "Grass" ? "Wood" : "Grass"),
                Button("Hush", () =>
                {
                    silence?.Dispose();
                    silence = silence == null ? Audio.Hush("UI") : null;
                }),
            },
        };
    }

    /// <summary>The horse nods twice while a ball rolls by and a bell rings.</summary>
    static Timeline Show(VirtualCamera front) => new(5)
    {
        new MotionTrack("Horse") { { 0.5, Nod(), 0.4f, 0.4f } },
        new CameraTrack("Camera") { { 0, front, 0.8f } },
        new SwitchTrack("Ball") { { 1, 4.5 } },
        new PlaceTrack("Ball")
        {
            { 1, new(Ring - 6, 0.5f, -3), Quaternion.Identity }, { 3, new(Ring - 3, 0.5f, 0), Angles.FromEuler(new(0, 0, 180)) },
            { 4.5, new(Ring - 3, 0.5f, 5), Quaternion.Identity },
        },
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

    /// <summary>A corner of the screen that shows a film.</summary>
    static Box Cinema(out Film film)
    {
        var picture = new RenderTexture(640, 360, depthBits: 24);
        return new("Cinema", Pin.At(Align.TopRight, 480, 270, x: -40, y: -40))
        {
            new RawImage { Picture = picture }, new Film { Source = Prefab.Of(Portrait), Target = picture }.As(out film),
        };
    }

    static SceneObject Portrait()
    {
        var horse = Horses.Build(out Horse3DInstanceUI shown);
        shown.Init(HorsePresets.Saddled(0));
        return new("Portrait")
        {
            horse,
            new SceneObject("Eye", at: new(2.2f, 1.9f, 3), turn: Angles.Look(new(-2.2f, -0.2f, -2.2f)))
            {
                new Camera { FieldOfView = 35, Clear = Clear.Colour, ClearColour = Colour.Hex(0x9CC3D5) },
            },
            new Director { ["Horse"] = shown.Figure.Owner, Timeline = new(6) { new MotionTrack("Horse") { { 1, Nod(), 0.4f, 0.4f } } } },
        };
    }

    static SceneObject View(string name, Transform horse, Vector3 offset, int priority, out VirtualCamera view) => new(name)
    {
        new VirtualCamera
        {
            Priority = priority, Lens = new(32), Target = horse,
            Moves = { new Trail { Offset = offset }, new Compose { Screen = new(0.58f, 0.38f) } },
        }.As(out view),
    };

    static SceneObject Block(string name, Mesh mesh, uint colour, Vector3 at, Vector3 size, bool active = true)
    {
        var block = new SceneObject(name, at, active: active)
        {
            new MeshRenderer { Mesh = mesh, Materials = { new("Standard") { ["_Colour"] = Colour.Hex(colour) } } },
        };
        block.Transform.LocalScale = size;
        return block;
    }
}
