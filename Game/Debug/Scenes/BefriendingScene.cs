using RiderMotion;

/// <summary>
/// Test scene for the films of befriending, with horses of any height: `./play --scene Befriending`, then `film found 13 17` or `film
/// friendship 16 14`; `decals 3 6` lights the ground, `light flash` the horses.
/// </summary>
static class BefriendingScene
{
    static readonly Material s_grass = new("Standard") { ["_Colour"] = Colour.Hex(0x8FA562) };

    [Scene("Befriending")]
    static async Task Build(Scene scene)
    {
        await Avatars.Load();
        await HorsePresets.Load();
        scene.Add(new("Sun", turn: Angles.FromEuler(new(42, 215, 0)))
        {
            new Light { Kind = LightKind.Sun, Colour = Colour.Hex(0xFFE9C8), Power = 3, Shadows = true },
        });
        var land = Solids.Grid(1, 40, (_, u, v) => LandAt((u - 0.5f) * 120, (v - 0.5f) * 120));
        scene.Add(new("Land") { new MeshRenderer { Mesh = land, Materials = { s_grass } }, new MeshCollider { Mesh = land } });
        scene.Add(new SceneObject("Eye", new(4, 2, -3), Angles.Look(new(-4, -0.6f, 3)))
        {
            new Camera { OnScreen = true }, new CameraDriver(),
        }.As(out var eye));

        var ridden = Horses.Build(out Horse3DInstanceUI his);
        var wild = Horses.Build(out Horse3DInstanceUI her);
        var rider = Avatars.Mount(his, Avatars.Build(PracticeRider.Outfit));
        her.TackHidden = true;
        scene.Add(ridden);
        scene.Add(wild);
        var director = new Director { TimeKind = TimeKind.Game };
        var binding = new HxTimelineBinding { Director = director };
        var places = new SceneObject("Places")
        {
            new SceneObject("His", new(0, 0, 0)).As(out var hisPlace),
            new SceneObject("Hers", new(7, 0, 14), Angles.Yaw(215)).As(out var herPlace),
        };
        scene.Add(places);
        var helper = new CinematicSetupHelper
        {
            PlayerHorse = his, AIHorse = her, Rider = rider.Get<AvatarGestures>(), PlayerSpawnPoint = hisPlace.Transform,
            AIHorseSpawnPoint = herPlace.Transform, TimelineBinding = binding, Eye = eye,
        };
        scene.Add(new("Film") { director, binding, helper });
        Strip.AddCommand();
        Show(his, 15);
        Show(her, 15);
        Driver.Add("film", "film found|friendship HANDS-OF-YOURS HANDS-OF-HERS", async (words, stop) =>
        {
            var type = words.Word() == "found" ? CorrallingCinematicType.FoundHorse : CorrallingCinematicType.BefriendingHorse;
            Show(his, words.NumberOr(15));
            Show(her, words.NumberOr(15));
            await Loop.Until(() => his.Initialised && her.Initialised, stop);
            helper.SetupCinematicPositions(type);
            return null;
        });
        scene.Add(SphereDecalProjector.Build(new("Graphics/SphereDecal") { ["_Flow"] = 1 }, out var disc).As(out var ring));
        scene.Add(RadialDecalProjector.Build(new("Graphics/RadialDecal"), out var piece).As(out var part));
        (disc.Radius, disc.Colour, piece.Colour) = (6, Colour.Hex(0x9BE37C), Colour.Hex(0xFFD36B));
        (piece.MinRadius, piece.MaxRadius) = (2.2f, 2.8f);
        ring.Active = part.Active = false;
        Driver.Add("decals", "decals X Z", words =>
        {
            var place = Ground.Below(new(words.Number(), 100, words.Number()));
            ring.Transform.Position = part.Transform.Position = place;
            ring.Active = part.Active = true;
        });
        scene.Add(new("Effects") { new RenderingEffectsManager().As(out var effects) });
        effects.InitRenderFeatures();
        Driver.Add("light", "light flash|shape|none", words =>
        {
            string kind = words.Word();
            if (kind == "flash") effects.DoHorsePinkFlash();
            else effects.EnableSilhouette(kind == "shape");
        });
        Driver.AddState("film", () => new
        {
            time = Math.Round(director.Time, 2), isPlaying = director.IsPlaying,
            noses = MathF.Round(Vector3.Distance(HorseMotion.HorseNose.Of(his).Tip, HorseMotion.HorseNose.Of(her).Tip), 3),
            hand = MathF.Round(Vector3.Distance(Palm(rider), HorseMotion.HorseNose.Of(her).Tip), 3),
            mane = MathF.Round(Vector3.Distance(Palm(rider), rider.Get<AvatarGestures>()!.Stroked?.Invoke() ?? default), 3),
        });
    }

    public static Vector3 Palm(SceneObject rider) =>
        Vector3.Transform(new Vector3(0, -0.1f, 0), rider.Get<AvatarBody>()!.Bones[(int)Bone.HandR].ToWorld);

    /// <summary>The wild horse wears no tack.</summary>
    public static void Show(Horse3DInstance horse, float hands)
    {
        var look = HorsePresets.Saddled(horse.TackHidden ? 3 : 0);
        look.HorseHeight = hands;
        horse.Init(look);
    }

    /// <summary>Flat in the middle, with hills around it.</summary>
    static (Vector3 Place, Vector3 Normal) LandAt(float x, float z)
    {
        static float Height(float x, float z) => 0.5f * MathF.Max(0, MathF.Sqrt(x * x + z * z) - 20) * (0.4f + 0.2f * MathF.Sin(x * 0.2f));
        var slope = new Vector3(Height(x - 0.1f, z) - Height(x + 0.1f, z), 0.2f, Height(x, z - 0.1f) - Height(x, z + 0.1f));
        return (new(x, Height(x, z), z), Vector3.Normalize(slope));
    }
}
