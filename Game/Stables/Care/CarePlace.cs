using HorseMotion;
using Quorvik.UI;

/// <summary>
/// A place where a horse is cared for, with the horse and all camera views: the stall in rehab and the rail in the yard. The horse's head
/// points towards +X, and the player stands on its left side, towards +Z.
/// </summary>
sealed class CarePlace : Component
{
    const float Turned = 90;

    readonly Camera? m_eye;

    CarePlace(Camera? eye) => m_eye = eye;

    public required Horse3DInstanceUI Horse { get; init; }
    public required HorseModelComposite Composite { get; init; }
    public required HorseTouch Touch { get; init; }
    /// <summary>The object that is rotated to turn the horse.</summary>
    public required Transform HorseTarget { get; init; }
    /// <summary>The hay beside the horse's head; null at the rail.</summary>
    public HayNet? HayNet { get; private set; }
    /// <summary>The bucket from which a horse takes its remedy; null at the rail.</summary>
    public SceneObject? Bucket { get; private set; }
    /// <summary>The camera view without a game.</summary>
    public required SceneObject RestView { get; init; }
    public required SceneObject MinigameView { get; init; }
    public required SceneObject PattingView { get; init; }
    /// <summary>The camera view during the search for the favourite spot.</summary>
    public required SceneObject SearchView { get; init; }
    public required CareView Search { get; init; }
    /// <summary>What the camera looks at during the search.</summary>
    public required TargetGroup SearchGroup { get; init; }
    /// <summary>The camera view of the head, for animations.</summary>
    public required VirtualCamera CelebrationView { get; init; }
    /// <summary>The camera view of the hindquarters, for animations.</summary>
    public required VirtualCamera QuartersView { get; init; }
    /// <summary>The camera view of head and hay, for animations.</summary>
    public required VirtualCamera HayView { get; init; }

    /// <summary>The stall has its own camera; the yard uses that of the valley.</summary>
    public Camera Eye => m_eye ? m_eye : CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera)!;
    public CameraDriver? Driver => Eye.Owner.Get<CameraDriver>();

    /// <summary>Builds the stall in rehab with straw, a lantern and a hay net, inactive until it is shown.</summary>
    public static SceneObject Stall(out CarePlace place)
    {
        uint layers = Layers.Mask(Studio.CareStall);
        var camera = new Camera
        {
            OnScreen = true, Clear = Clear.Colour, ClearColour = Colour.Hex(0xD9C7A4), Near = 0.1f, Far = 80, Layers = layers,
            VolumeLayers = layers, IsCloseUp = true, Lighting = Light(),
        };
        var all = Build("Care stall", "Stall", camera, new(0.2f, 1.5f, 6.3f), new(0.2f, 1.02f, 0), out place);
        all.Transform.Position = Studio.PlaceOf(Studio.CareStall);
        all.Add(HayNet.Build(place.Horse, place.Touch, out var hay));
        place.HayNet = hay;
        all.Add(place.Bucket = RemedyBucket.Build(place.Horse, place.Touch));
        all.Add(new SceneObject("Eye")
        {
            camera, new CameraDriver { BlendTime = 1, BlendEase = Ease.InOutSine }, new CameraAspectRatioLimiter(),
        });
        all.Add(Lights(layers));
        all.Add(new CameraManagerShadowOverride { ShadowDistance = 14 });
        Studio.Enter(all, Studio.CareStall);
        return all;
    }

    /// <summary>
    /// Builds the place at the rail in front of the stables, inactive until it is shown. It is lit by the valley's light.
    /// </summary>
    public static SceneObject Rail(out CarePlace place)
    {
        var all = Build("Grooming rail", "Rail", null, new(0.1f, 1.6f, 6.6f), new(0.1f, 0.5f, 0), out place);
        all.Transform.Place(StableYard.HorsePlace, Angles.Yaw(StableYard.Front));
        var boxes = new SceneObject("Boxes");
        place.Composite.Owner.Add(new HorsesInBoxes(place.Horse, boxes));
        all.Add(boxes);
        all.Add(new RidingHorseHider());
        return all;
    }

    /// <summary>Returns where a point of the horse is seen, relative to an object of the interface.</summary>
    public Vector2 ToCanvas(Transform parent, Vector3 point)
    {
        var screen = Eye.ToScreen(point);
        ((RectTransform)parent).FromScreen(new(screen.X, screen.Y), out var local);
        return local;
    }

    /// <summary>Adds an effect, placed in the world, that is removed when its game ends.</summary>
    public void AddEffect(HorseCareMinigameManager manager, SceneObject effect)
    {
        effect.Transform.SetParent(Transform, keepWorld: true);
        effect.MoveToLayer(Owner.Layer);
        manager.AddNewFXParticles(effect);
    }

    /// <summary>Adds an effect, placed in the world, that is removed after a few seconds.</summary>
    public void AddPassing(SceneObject effect)
    {
        effect.Transform.SetParent(Transform, keepWorld: true);
        effect.MoveToLayer(Owner.Layer);
        Run(async stop =>
        {
            await Loop.Delay(3, TimeKind.Real, stop);
            effect.Destroy();
        });
    }

    /// <summary>Shows sparkles on the clean coat from the neck to the croup.</summary>
    public void Shine()
    {
        foreach (var place in (ReadOnlySpan<Vector3>)[new(-0.12f, 1.5f, 0.75f), new(-0.25f, 1.2f, 0.1f), new(-0.2f, 1.25f, -0.6f)])
            AddPassing(CareEffects.Sparkles(Touch.Locate(Touch.Near(place)).Place, Quaternion.Identity));
    }

    /// <summary>Waits until the horse's coat texture is ready, but only for a moment.</summary>
    public async Task Dressed(CancellationToken stop)
    {
        const double longest = 0.6;
        double until = Clock.Now + longest;
        while (!Horse.Initialised && Clock.Now < until) await Loop.NextFrame(stop);
    }

    /// <summary>Lets the horse look back and then walk straight out of the picture.</summary>
    public Routine WalkOut() => Run(async stop =>
    {
        const float looksBack = 1.35f, pace = 1.55f, soon = 1.1f;
        float speed = 0;
        await Loop.Delay(looksBack, TimeKind.Real, stop);
        while (true)
        {
            speed = MathF.Min(pace, speed + soon * Clock.RealDelta);
            Horse.Animator?.SetValue("Speed", speed * Touch.Size);
            HorseTarget.Position += HorseTarget.Forward * (speed * Touch.Size * Clock.RealDelta);
            await Loop.NextFrame(stop);
        }
    });

    /// <summary>Puts the horse back to its place, with its head towards the hay.</summary>
    public void PutBack()
    {
        Horse.Animator?.SetValue("Speed", 0);
        HorseTarget.Place(Transform.Position, Transform.Rotation * Angles.Yaw(Turned));
    }

    /// <summary>Shows a baked mesh of the place.</summary>
    public static MeshRenderer Solid(string mesh) => new()
    {
        Mesh = Bundle.Get<Mesh>(mesh),
        Materials = { new("Valley/Solid") { MainTexture = Bundle.Get<Texture>("TackRoom/Patterns"), ["_Lamps"] = 1 } },
    };

    static SceneObject Build(string name, string model, Camera? eye, Vector3 restEye, Vector3 restLooksAt, out CarePlace place)
    {
        var horse = Horses.Build(out Horse3DInstanceUI instance);
        horse.Transform.LocalRotation = Angles.Yaw(Turned);
        horse.Add(new HorseModelComposite().As(out var composite));
        var touch = new HorseTouch(instance.Figure);
        horse.Add(touch);
        instance.Animator!.Set = HorseMotions.Cared;
        instance.TackHidden = true;
        var group = new TargetGroup();
        var middle = new SceneObject("Middle", new(0.2f, 1.2f, 0));
        var all = new SceneObject(name, active: false)
        {
            Solid($"Care/{model}"), horse, middle, new SceneObject("Search") { group },
            new SceneObject("Dust", new(0, 1.5f, 0.3f)) { StableYard.Dust() },
            View("Rest", restEye, restLooksAt, 32, 110, out var rest, out _, out _),
            View("Game", new(0.15f, 1.42f, 4.35f), new(0.15f, 0.93f, 0), 37, 120, out var game, out _, out _),
            View("Patting", new(0.75f, 1.55f, 3.7f), new(0.45f, 1.25f, 0), 38, 120, out var patting, out _, out _),
            View("Searching", new(0.2f, 1.5f, 4.5f), new(0.15f, 1.15f, 0), 37, 120, out var search, out var searchCamera,
                out var searching),
            View("Celebration", new(2.15f, 1.5f, 2.9f), new(0.72f, 1.38f, 0), 34, 0, out var celebration, out var celebrationCamera,
                out var celebrated),
            View("Quarters", new(-1.9f, 1.75f, 3.5f), new(0.2f, 1.15f, 0), 36, 0, out var quarters, out var quartersCamera, out _),
            View("Hay", new(1.55f, 1.5f, 2.65f), new(1.15f, 1.36f, -0.3f), 32, 0, out var hay, out var hayCamera, out _),
        };
        // The horse may have been turned to show its favourite spot.
        celebrated.Horse = horse.Transform;
        celebration.Active = quarters.Active = hay.Active = true;
        // During the search, the camera mostly looks at the horse, so that the spot below the hand hardly moves.
        group.Set(middle.Transform, 5, 1);
        searchCamera.LookAt = group.Transform;
        searchCamera.Moves.Add(new Compose { Damping = new(0.5f) });
        all.Add(place = new(eye)
        {
            Horse = instance, Composite = composite, Touch = touch, HorseTarget = horse.Transform, RestView = rest, MinigameView = game,
            PattingView = patting, SearchView = search, Search = searching, SearchGroup = group,
            CelebrationView = celebrationCamera, QuartersView = quartersCamera, HayView = hayCamera,
        });
        rest.Active = true;
        MenuTime.UseRealTime(all);
        return all;

        SceneObject View(string view, Vector3 from, Vector3 looksAt, float fieldOfView, int priority, out SceneObject made,
            out VirtualCamera camera, out CareView care) =>
            made = CareView.Build(view, touch, from, looksAt, fieldOfView, priority, out camera, out care);
    }

    static Lighting Light()
    {
        var lighting = new Lighting { OverLand = false, Fog = { On = false } };
        var ambient = lighting.Ambient;
        (ambient.Above, ambient.Around, ambient.Below) = (Colour.Hex(0xAEB1BC), Colour.Hex(0xA59C90), Colour.Hex(0x92795A));
        return lighting;
    }

    /// <summary>Builds evening light from the open door, and a lantern.</summary>
    static SceneObject Lights(uint layers) => new("Lights")
    {
        new SceneObject("Door", turn: Angles.Look(new(-0.62f, -0.62f, -0.66f)))
        {
            new Light { Kind = LightKind.Sun, Colour = Colour.Hex(0xFFE6BE), Power = 2.7f, Shadows = true, Layers = layers },
        },
        new SceneObject("Lantern", new(-1.5f, 2.55f, -0.95f))
        {
            new Light { Kind = LightKind.Point, Colour = Colour.Hex(0xFFC27A), Power = 3, Range = 4.5f, Layers = layers },
        },
        new SceneObject("Window", new(-1, 2.1f, -1.3f))
        {
            new Light { Kind = LightKind.Point, Colour = Colour.Hex(0xCFE0F2), Power = 1.2f, Range = 4, Layers = layers },
        },
    };
}
