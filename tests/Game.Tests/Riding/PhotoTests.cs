public class PhotoTests
{
    [Theory]
    [InlineData(1, 2400, 1080, 864, 1080)]
    [InlineData(0, 2400, 1080, 2400, 1080)]
    [InlineData(1, 1080, 2400, 1080, 1350)]
    [InlineData(1, 1000, 1001, 801, 1001)]
    [InlineData(1, 1082, 2400, 1082, 1352)]
    public void A_portrait_photo_is_as_large_as_the_window_allows(
        int orientation, int width, int height, int photoWidth, int photoHeight) =>
        Assert.Equal((photoWidth, photoHeight),
            SocialShareScreen.GetPhotoDimensions((PhotoModeManager.Orientation)orientation, new(width, height)));

    [Fact]
    public void The_centre_of_the_photo_cameras_orbit_can_be_moved_up_to_a_wall()
    {
        using var app = new TestApp();
        Scenes.Kept.Add(new SceneObject("Wall", new(3, 0, 0)) { new BoxCollider { Size = new(1, 10, 40) } });
        var rig = CircleHorse(default);
        var middle = rig.CameraOffset;
        float farthest = 0, last = 0;
        for (int i = 0; i < 300; i++)
        {
            App.Frame();
            rig.OnCameraPan(Vector2.UnitX, 1 / 60f);
            float now = middle.LocalPosition.X;
            Assert.True(now >= last - 0.001f, "It swings before the wall.");
            (farthest, last) = (MathF.Max(farthest, now), now);
        }
        Assert.InRange(farthest, 2, 2.5f);
        // In the other direction, only the limit applies.
        for (int i = 0; i < 600; i++) rig.OnCameraPan(new(-1, -1), 1 / 60f);
        Assert.Equal((-4, -4), (MathF.Round(middle.LocalPosition.X), MathF.Round(middle.LocalPosition.Y)));
        // The next photo starts with the horse in the centre, and stays there.
        rig.Activate(new SceneObject("Horse").Transform, resetCamera: true, 0);
        rig.OnCameraPan(default, 1 / 60f);
        Assert.Equal(default, middle.LocalPosition);
    }

    [Fact]
    public void The_photo_camera_starts_at_the_horse()
    {
        using var app = new TestApp();
        var horse = new Vector3(500, 80, 0);
        Assert.InRange(Vector3.Distance(CircleHorse(horse).VirtualCamera.Pose.Position, horse), 2, 8);
    }

    [Fact]
    public void Stickers_stay_inside_the_photo_and_the_front_one_is_selected()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var touch = new TouchCameraController();
        var frame = StickerSelectedUI.Build(out var selected);
        var session = new StickerSession
        {
            StickerSelectedUI = selected, PhotoStickerTemplate = static () => PhotoSticker.Build(100), CameraController = touch,
        };
        var picture = new Box("Picture", Pin.At(Align.Centre, 1000, 800)) { session, frame };
        Scenes.Active.Add(new Box("Screen") { new Canvas(), picture, new Box("Fingers") { touch } });
        App.Frame();
        var horseshoe = BalancingManager.Get<StickerDefTable>().Get("horseshoe")!;
        int told = -1;
        session.OnStickerCountChange += (_, count) => told = count;
        session.StartNewSession();
        session.PasteSticker(horseshoe);
        session.PasteSticker(horseshoe);
        App.Frame();
        var (below, front) = (session.Stickers["horseshoe"][0], session.Stickers["horseshoe"][1]);
        Assert.Equal((2, front, 200f), (told, session.CurrentSelectedSticker, front.RectTrans.SizeDelta.X));

        // No sticker hides another.
        Assert.True(Vector2.Distance(below.RectTrans.AnchoredPosition, front.RectTrans.AnchoredPosition) > 100);

        // With both stickers in the centre, the front one follows the pointer, up to the edge.
        var middle = picture.Transform.OnScreen.Centre;
        session.Move(front, default);
        session.OnTouchDragStart(middle);
        session.OnTouchDrag(middle + new Vector2(9000, 0), default);
        Assert.Equal((400f, 0f), (front.RectTrans.AnchoredPosition.X, below.RectTrans.AnchoredPosition.X));
        session.OnTouchDragStart(middle);
        Assert.Equal(below, session.CurrentSelectedSticker);

        session.BeginToShape();
        session.Shape(0.1f, 30);
        Assert.Equal((0.5f, true, true), (below.Scale, below.Scaled, below.Rotated));
        session.BeginToShape();
        session.Shape(9, 15);
        Assert.Equal(2, below.Scale);
        Assert.Equal(45, 2 * float.RadiansToDegrees(MathF.Asin(below.RectTrans.LocalRotation.Z)), 0.01f);

        selected.OnTrashClicked();
        Assert.Equal((1, null), (told, session.CurrentSelectedSticker));
    }

    static OrbitalPhotoModeRig CircleHorse(Vector3 place)
    {
        var (horse, middle, orbit) = (new SceneObject("Horse", place), new SceneObject("Middle"), new Orbit { Space = OrbitSpace.World });
        var rig = new OrbitalPhotoModeRig
        {
            OrbitalTransposer = orbit, FollowTarget = new(), CameraOffset = middle.Transform, CameraPanSpeed = 2,
            DragHandler = null!,
        };
        Scenes.Kept.Add(horse);
        Scenes.Kept.Add(new SceneObject("Rig") { rig, middle, new VirtualCamera { Target = middle.Transform, Moves = { orbit } } });
        rig.Activate(horse.Transform, resetCamera: true, 0);
        return rig;
    }
}
