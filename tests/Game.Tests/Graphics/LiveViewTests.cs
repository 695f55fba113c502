public class LiveViewTests
{
    const string Handle = "Horse";

    [Fact]
    public void A_camera_renders_only_while_its_view_is_visible_and_the_newest_view_is_used()
    {
        using var app = new TestApp();
        var (old, oldRoot) = View();
        Assert.False(oldRoot.Active);
        var image = Image();
        App.Frame();
        Assert.True(oldRoot.Active);
        Assert.Same(old.Camera.Target, Shown(image));

        var (young, _) = View();
        App.Frame();
        Assert.Equal((false, true), (oldRoot.Active, young.IsActiveCamera));
        young.Owner.Active = false;
        App.Frame();
        Assert.Same(old.Camera.Target, Shown(image));
        image.Owner.Active = false;
        Assert.Equal((false, null), (oldRoot.Active, old.Camera.Target));
    }

    [Fact]
    public void A_frozen_live_view_keeps_its_picture_and_stops_its_camera()
    {
        using var app = new TestApp();
        var (view, root) = View();
        var image = Image();
        image.SetFrozen(true);
        Assert.False(image.IsFrozen);
        App.Frame();
        var live = Shown(image);
        image.SetFrozen(true);
        Assert.False(root.Active);
        Assert.NotNull(Shown(image));
        Assert.NotSame(live, Shown(image));
        image.SetFrozen(false);
        App.Frame();
        Assert.Same(view.Camera.Target, Shown(image));
    }

    static Texture? Shown(UI3DImage image) => image.Owner.Get<RawImage>() is { Enabled: true } shown ? shown.Picture : null;

    static (UI3DCamera View, SceneObject Root) View()
    {
        var root = new SceneObject("Root", active: false) { new ReferenceCountedObjectToggler() };
        var camera = new Camera { Enabled = false };
        var view = new UI3DCamera(Handle)
        {
            Camera = camera, FullScreenTextureSize = false, TextureSize = (16, 16), ObjectRoot = root.Get<ReferenceCountedObjectToggler>(),
        };
        Scenes.Kept.Add(new SceneObject("View") { camera, view, root });
        return (view, root);
    }

    static UI3DImage Image()
    {
        var image = new UI3DImage(Handle);
        Scenes.Kept.Add(new Box("Image") { new Canvas(), new RawImage(), image });
        return image;
    }
}
