using Quorvik.Assets;

/// <summary>The sets of poses for rider and horses on posters.</summary>
static class PosterPoses
{
    const float FieldOfView = 16, LooksDown = 3;
    /// <summary>Degrees by which a horse leans when it turns around a barrel.</summary>
    const float LeansIn = 11;

    static readonly Dictionary<string, Func<SceneObject>> s_all = new()
    {
        ["horse"] = () => Set(new() { Horse = At(0, 0, -56, HorsePortraitPose.HeroPose03) }),
        ["horse_face"] = () => Set(new() { Horse = At(0, 0, -24, HorsePortraitPose.HeroPose05), View = HorsePortraitType.Head }),
        ["horse_legs"] = () => Set(new() { Horse = At(0, 0, -62, HorsePortraitPose.Standing), View = HorsePortraitType.FrontLegs }),
        ["rider"] = () => Set(new() { Rider = At(0, 0, -14, RiderPose.HandOnHip) }),
        ["rider_beside"] = () => Set(new()
        {
            Rider = At(0.05f, 0.72f, 4, RiderPose.BesideHorse), Horse = At(-0.25f, 0, 56, HorsePortraitPose.HeroPose15),
        }),
        ["rider_saddle"] = () => Set(new()
        {
            Rider = At(0, 0, 0, RiderPose.Sitting), Horse = At(0, 0, -54, HorsePortraitPose.Standing), IsMounted = true,
        }),
        ["rider_saddle_left"] = () => Set(new()
        {
            Rider = At(0, 0, 0, RiderPose.Sitting), Horse = At(0, 0, 48, HorsePortraitPose.HeroPose03), IsMounted = true,
        }),
        ["rider_wave"] = () => Set(new()
        {
            Rider = At(0, 0, 0, RiderPose.Waving), Horse = At(0, 0, -50, HorsePortraitPose.Standing), IsMounted = true,
        }),
        ["rider_gallop"] = () => Set(new()
        {
            Rider = At(0, 0, 0, RiderPose.Galloping), Horse = At(0, 0, -62, HorsePortraitPose.HeroPose10), IsMounted = true,
        }),
        ["rider_turn"] = () => Set(new()
        {
            Rider = At(0, 0, 0, RiderPose.Cantering), Horse = At(0, 0, 44, HorsePortraitPose.HeroPose09, LeansIn), IsMounted = true,
        }),
        ["rider_canter"] = () => Set(new()
        {
            Rider = At(0, 0, 0, RiderPose.Cantering), Horse = At(0, 0, 34, HorsePortraitPose.HeroPose09), IsMounted = true,
        }),
        ["rider_flag"] = () => Set(new()
        {
            Rider = At(0, 0, 0, RiderPose.FlagInHand), Horse = At(0, 0, -48, HorsePortraitPose.HeroPose09), IsMounted = true,
            InHand = "RaceFlag",
        }),
        ["wild"] = () => Set(new()
        {
            Horse = At(0.85f, 0.35f, 58, HorsePortraitPose.HeroPose15), SecondHorse = At(-0.95f, -0.9f, -66, HorsePortraitPose.HeroPose02),
        }),
    };

    public static Dictionary<string, PrefabResourceField> All() =>
        s_all.Keys.ToDictionary(name => name, name => new PrefabResourceField(PosterVisualDatabase.BundleName, $"PosterPoses/{name}"));

    [Prefab("PosterPoses")]
    static SceneObject Build(string name) => s_all[name]();

    static SceneObject Set(Scheme scheme)
    {
        var set = new SceneObject("Poses");
        var view = new SceneObject("View", turn: Angles.FromEuler(new(LooksDown, 180, 0)), layer: Studio.Posters)
        {
            new VirtualCamera
            {
                Lens = new(FieldOfView, 0.2f, 80), Moves = { new SubjectFraming { Room = 0.09f }.As(out var framing) },
            }.As(out var camera),
        };
        foreach (var place in new[] { view, scheme.Rider, scheme.Horse, scheme.SecondHorse }) set.Add(place);
        set.Add(new PosterPoseSet
        {
            AvatarPose = scheme.Rider?.Get<PosterCharacterPose>(), PrimaryHorsePose = scheme.Horse?.Get<PosterCharacterPose>(),
            SecondaryHorsePose = scheme.SecondHorse?.Get<PosterCharacterPose>(), Camera = camera, Framing = framing,
            HorseView = HorseView.All[scheme.View], IsMounted = scheme.IsMounted, InHand = scheme.InHand,
        });
        return set;
    }

    /// <param name="leans">How far it leans to its left, in degrees.</param>
    static SceneObject At(float x, float z, float turn, HorsePortraitPose pose, float leans = 0)
    {
        var place = At(x, z, turn, "Poster/HorsePoses", Array.IndexOf(Enum.GetValues<HorsePortraitPose>(), pose));
        place.Transform.LocalRotation = Angles.FromEuler(new(0, turn, leans));
        return place;
    }

    static SceneObject At(float x, float z, float turn, RiderPose pose) => At(x, z, turn, "Poster/RiderPoses", (int)pose);

    static SceneObject At(float x, float z, float turn, string clip, int frame) =>
        new("Place", new(x, 0, z), Angles.Yaw(turn)) { new PosterCharacterPose(new AnimationPose(Bundle.Get<Clip>(clip), frame)) };

    /// <summary>The description from which a set of poses is built.</summary>
    sealed record Scheme
    {
        public SceneObject? Rider { get; init; }
        public SceneObject? Horse { get; init; }
        public SceneObject? SecondHorse { get; init; }
        public HorsePortraitType View { get; init; } = HorsePortraitType.Body;
        public bool IsMounted { get; init; }
        public string? InHand { get; init; }
    }
}
