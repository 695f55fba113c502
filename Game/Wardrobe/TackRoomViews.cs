using HorseMotion;

/// <summary>
/// Defines the view of each slot. A view lists the points that must be visible, and the camera moves back until they are, so that a small
/// horse fills the picture as much as a large one. The camera always looks in the same direction; the figure is turned instead.
/// </summary>
static class TackRoomViews
{
    /// <summary>Looks down at a figure. Turn and Down are in degrees.</summary>
    readonly record struct View<TMark>(float Turn, float Down, float FieldOfView, float Room, params TMark[] Marks);

    static readonly HorseMark[]
        s_wholeHorse = HorseView.All[HorsePortraitType.Body].Marks,
        s_head = HorseView.All[HorsePortraitType.Head].Marks,
        s_quarters = HorseView.All[HorsePortraitType.Rump].Marks,
        s_seat =
        [
            new(Bone.Withers, new(0, 1.46f, 0.42f), 0.12f), new(Bone.Loin, new(0, 1.42f, -0.32f), 0.12f),
            new(Bone.Trunk, new(0, 0.86f, 0.1f), 0.16f), new(Bone.Trunk, new(0.3f, 1, 0.1f), 0.1f),
        ],
        s_breast =
        [
            new(Bone.Withers, new(0, 1.5f, 0.42f), 0.12f), new(Bone.Withers, new(0, 1.12f, 0.72f), 0.26f),
            new(Bone.Head, new(0, 1.75f, 1.2f), 0.2f), new(Bone.Trunk, new(0, 0.8f, 0.1f), 0.2f),
        ],
        s_legs =
        [
            new(Bone.ForeHoofR, Joints.ForeToe, 0.1f), new(Bone.ForeHoofL, Skeleton.Mirror(Joints.ForeToe), 0.1f),
            new(Bone.HindHoofR, Joints.HindToe, 0.1f), new(Bone.HindHoofL, Skeleton.Mirror(Joints.HindToe), 0.1f),
            new(Bone.Trunk, new(0, 0.92f, 0.4f), 0.1f), new(Bone.Pelvis, new(0, 0.92f, -0.5f), 0.1f),
        ];

    static readonly AvatarMark[]
        s_wholeRider = AvatarView.All[AvatarPortraitType.Body].Marks,
        s_bust = AvatarView.All[AvatarPortraitType.Head].Marks,
        s_face = [new(default, new(0, 1.60f, 0), 0.13f), new(default, new(0, 1.45f, 0.02f), 0.10f)],
        s_trunk =
        [
            new(default, new(0, 1.62f, 0), 0.12f), new(default, new(0.2f, 1.1f, 0), 0.1f), new(default, new(-0.2f, 1.1f, 0), 0.1f),
            new(default, new(0, 0.88f, 0), 0.14f),
        ],
        s_neck = [new(default, new(0, 1.58f, 0), 0.13f), new(default, new(0, 1.2f, 0), 0.17f)],
        s_soles = [new(default, new(0.1f, 0.05f, 0.08f), 0.13f), new(default, new(-0.1f, 0.05f, 0.08f), 0.13f)],
        s_fromHips = [new(default, new(0, 1.02f, 0), 0.16f), .. s_soles],
        s_feet = [new(default, new(0, 0.5f, 0), 0.13f), .. s_soles];

    static readonly Dictionary<HorseCosmeticSlot, View<HorseMark>> s_horse = new()
    {
        [HorseCosmeticSlot.None] = new(60, 3, 24, 0.07f, s_wholeHorse),
        [HorseCosmeticSlot.Saddle] = new(72, 10, 22, 0.10f, s_seat),
        [HorseCosmeticSlot.Blanket] = new(92, 5, 22, 0.14f, s_seat),
        [HorseCosmeticSlot.BreastCollar] = new(44, 4, 22, 0.05f, s_breast),
        [HorseCosmeticSlot.Bridle] = new(62, 1, 20, 0.10f, s_head),
        [HorseCosmeticSlot.Boots] = new(54, 5, 22, 0.08f, s_legs),
        // Tails are listed together with manes.
        [HorseCosmeticSlot.Mane] = new(96, 3, 22, 0.04f, s_wholeHorse),
        [HorseCosmeticSlot.Tail] = new(132, 4, 22, 0.06f, s_quarters),
        [HorseCosmeticSlot.TrailEffect] = new(78, 3, 24, 0.12f, s_wholeHorse),
    };

    // Hair and face are seen from below, where the brim of a hat doesn't hide them.
    static readonly Dictionary<AvatarCosmeticSlot, View<AvatarMark>> s_rider = new()
    {
        [AvatarCosmeticSlot.None] = new(14, 2, 22, 0.04f, s_wholeRider),
        [AvatarCosmeticSlot.Hair] = new(58, -9, 18, 0.12f, s_bust),
        [AvatarCosmeticSlot.Hat] = new(24, 2, 18, 0.14f, s_bust),
        [AvatarCosmeticSlot.Top] = new(16, 2, 20, 0.05f, s_trunk),
        [AvatarCosmeticSlot.OverTop] = new(26, 2, 20, 0.05f, s_trunk),
        [AvatarCosmeticSlot.Bottoms] = new(24, 3, 20, 0.06f, s_fromHips),
        [AvatarCosmeticSlot.Footwear] = new(38, 9, 20, 0.08f, s_feet),
        [AvatarCosmeticSlot.Neckwear] = new(12, 2, 18, 0.10f, s_neck),
        [AvatarCosmeticSlot.HairColour] = new(40, 3, 18, 0.12f, s_bust),
        [AvatarCosmeticSlot.Face] = new(10, -9, 16, 0.10f, s_face),
        [AvatarCosmeticSlot.EyeColour] = new(6, 0, 15, 0.08f, s_face),
        [AvatarCosmeticSlot.Body] = new(18, 2, 22, 0.05f, s_wholeRider),
        [AvatarCosmeticSlot.SkinColour] = new(14, 1, 18, 0.08f, s_bust),
        [AvatarCosmeticSlot.Hosiery] = new(44, 7, 20, 0.08f, s_feet),
    };

    public static HorseMark[] WholeHorse => s_wholeHorse;
    public static HorseMark[] Head => s_head;
    public static HorseMark[] Seat => s_seat;
    public static AvatarMark[] WholeRider => s_wholeRider;
    public static AvatarMark[] Bust => s_bust;
    public static AvatarMark[] Trunk => s_trunk;
    public static AvatarMark[] FromHips => s_fromHips;

    public static Dictionary<HorseCosmeticSlot, CosmeticSlotUISettings> ForHorses() => Build(s_horse, 1);
    public static Dictionary<AvatarCosmeticSlot, CosmeticSlotUISettings> ForRiders() => Build(s_rider, 1);

    /// <summary>Sets the points that a view must show, for a standing horse of this size at this place.</summary>
    public static void Fill(CosmeticSlotUISettings view, HorseCosmeticSlot slot, Vector3 place, float size)
    {
        var turn = Angles.Yaw(-view.Turn);
        view.Framing.Clear();
        foreach (var (_, at, radius) in s_horse[slot].Marks) view.Framing.Add(place + Vector3.Transform(at * size, turn), radius * size);
    }

    public static void Fill(CosmeticSlotUISettings view, AvatarCosmeticSlot slot, Vector3 place)
    {
        var turn = Angles.Yaw(-view.Turn);
        view.Framing.Clear();
        foreach (var (_, at, radius) in s_rider[slot].Marks) view.Framing.Add(place + Vector3.Transform(at, turn), radius);
    }

    /// <summary>Adds a person to the view.</summary>
    public static void Add(CosmeticSlotUISettings view, Vector3 place)
    {
        foreach (var (_, at, radius) in s_wholeRider) view.Framing.Add(place + at, radius);
    }

    static Dictionary<TSlot, CosmeticSlotUISettings> Build<TSlot, TMark>(Dictionary<TSlot, View<TMark>> views, int priority)
        where TSlot : struct, Enum
    {
        var all = new Dictionary<TSlot, CosmeticSlotUISettings>();
        foreach (var (slot, view) in views)
        {
            var framing = new SubjectFraming { Room = view.Room };
            var camera = new SceneObject($"View of {slot}", turn: Angles.FromEuler(new(view.Down, 180, 0)), active: false)
            {
                new VirtualCamera { Priority = priority, Lens = new(view.FieldOfView, 0.1f, 60), Moves = { framing } },
            };
            all[slot] = new(camera, framing, view.Turn);
        }
        return all;
    }
}
