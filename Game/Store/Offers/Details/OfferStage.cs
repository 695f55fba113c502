using HorseMotion;
using Quorvik.Assets;

/// <summary>The 3D view of an offer: a horse, or clothes and tack on mannequins, in front of a painted background.</summary>
sealed class OfferStage : Component
{
    const float Turn = 60, DragTurn = -0.22f, Above = 0.1f, Below = 0.04f;

    /// <summary>Seconds to wait for the coat texture of the horse.</summary>
    const double LongestDressing = 0.8;

    static readonly Vector3 s_place = new(0.25f, 0, -0.35f);

    readonly MannequinRoom m_room;
    readonly Material m_wall;
    readonly Horse3DInstanceUI m_horse3D;
    readonly SubjectFraming m_framing = new() { Room = 0.05f };
    readonly VirtualCamera m_horseCamera;

    OfferStage(MannequinRoom room, Material wall, Horse3DInstanceUI horse)
    {
        (m_room, m_wall, m_horse3D) = (room, wall, horse);
        m_horseCamera = new() { Lens = new(22, 0.1f, 60), Moves = { m_framing } };
    }

    /// <summary>The object that the player can rotate; null if there is none.</summary>
    public Transform? Figure => m_horse3D.Owner.Active ? m_horse3D.Transform : m_room.Display.ActiveTarget;
    public UITouchCameraControls Controls { get; } = new();

    /// <summary>Builds the stage, inactive until it is shown.</summary>
    public static SceneObject Build(out OfferStage stage)
    {
        const string studio = Studio.Counter;
        var follower = new FollowTarget { Offset = new(0, 0, -26) };
        var wall = new Material("Poster/Backdrop") { ["_Window"] = new Vector4(0, 0, 1, 1) };
        var surroundings = new SceneObject("Counter") { Wall(follower, wall), StudioFloor.Build(studio), Lights(Layers.Mask(studio)) };
        var all = MannequinRoom.Build(out var room, studio, follower, surroundings, isNear: false);
        var horse = Horses.Build(out Horse3DInstanceUI instance);
        instance.Animator!.Set = HorseMotions.Dressed;
        stage = new(room, wall, instance);
        room.Display.CameraControls = stage.Controls;
        all.Add(new SceneObject("Horse for sale", s_place) { horse });
        all.Add(new SceneObject("View", turn: Angles.FromEuler(new(3, 180, 0))) { stage.m_horseCamera });
        all.Add(stage);
        horse.Active = false;
        Studio.Enter(all, studio);
        MenuTime.UseRealTime(all);
        return all;
    }

    /// <summary>Loads a background. Ends when it is visible.</summary>
    public async Task SetBackground(TextureResourceField paper)
    {
        using var resources = new BundleResourceFieldScope();
        resources.AddBundleResourceField(paper);
        await resources.LoadPendingBundleResourceFields();
        if (this && paper.Resource is { } texture) m_wall.MainTexture = texture;
    }

    /// <summary>Shows a horse. Ends when its coat texture is ready, or after a short time; then the texture appears later.</summary>
    public async Task Show(HorseModel horse)
    {
        Clear();
        m_horse3D.Owner.Active = true;
        m_horse3D.Show(horse);
        m_horse3D.Transform.Rotation = Angles.Yaw(-Turn);
        // The final size is set only when the texture is ready, so it is calculated here.
        float size = HorseProportions.OfHeight(horse.HorseHeight).Frame.Size;
        m_framing.Clear();
        foreach (var (_, place, radius) in HorseView.All[HorsePortraitType.Body].Marks)
            m_framing.Add(Transform.Position + s_place + Vector3.Transform(place * size, Angles.Yaw(-Turn)), radius * size);
        SetCameraMode(mannequins: false);
        Controls.SetInputSetup(new()
        {
            HorizontalRotPerDragUnit = DragTurn, VerticalRotPerDragUnit = 0, TargetTransform = m_horse3D.Transform,
        });
        Controls.CaptureStartingRotation();
        double until = Clock.Now + LongestDressing;
        while (!m_horse3D.Initialised && Clock.Now < until) await Loop.NextFrame(DestroyToken);
    }

    public void Show(IReadOnlyList<HorseCosmeticDef> tack)
    {
        Clear();
        m_room.Display.Show(tack);
    }

    public void Show(IReadOnlyList<AvatarCosmeticDef> clothes)
    {
        Clear();
        m_room.Display.Show(clothes);
    }

    public void Clear()
    {
        m_horse3D.Owner.Active = false;
        SetCameraMode(mannequins: true);
        m_room.Display.Horse!.ModularCharacter.Owner.Active = m_room.Display.Avatar!.Owner.Active = false;
    }

    /// <summary>Positions the contents so that they aren't covered by a panel at one side.</summary>
    public void KeepClearOf(Transform panel)
    {
        m_room.Free = SubjectFraming.Beside(panel);
        (m_framing.Aspect, m_framing.Free) = (m_room.Aspect, new(m_room.Free.From, Below, m_room.Free.Width, 1 - Above - Below));
    }

    /// <summary>Mannequins have a camera of their own, which frames the shown parts.</summary>
    void SetCameraMode(bool mannequins) => m_horseCamera.Priority = mannequins ? 0 : 2;

    static SceneObject Wall(FollowTarget follower, Material material)
    {
        var wall = new SceneObject("Wall", turn: Angles.Yaw(180))
        {
            follower, new MeshRenderer { Mesh = StudioMeshes.Screen, CastsShadow = false, Materials = { material } },
        };
        // As wide as the widest window shows at this distance.
        wall.Transform.LocalScale = new(25, 15.6f, 1);
        return wall;
    }

    static SceneObject Lights(uint layers) => new("Lights")
    {
        new SceneObject("Main light", turn: Angles.Look(new(-0.62f, -0.75f, -0.72f)))
        {
            new Light { Kind = LightKind.Sun, Colour = Colour.Hex(0xFFF0DC), Power = 2.8f, Shadows = true, Layers = layers },
        },
        new SceneObject("Light from behind", new(2.4f, 2.4f, -2.4f))
        {
            new Light { Kind = LightKind.Point, Colour = Colour.Hex(0xFFE7C4), Power = 3.2f, Range = 6, Layers = layers },
        },
    };
}
