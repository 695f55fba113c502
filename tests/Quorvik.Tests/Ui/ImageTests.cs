using Quorvik.Core;
using Quorvik.UI;

namespace Quorvik.Tests.Ui;

public class ImageTests
{
    [Fact]
    public void The_picture_requested_last_is_shown_and_all_others_are_released()
    {
        using var screen = new TestScreen();
        var image = screen.Add(new SlowImage());
        image.Set("a");
        image.Set("a");
        image.Set("b");
        image.Arrive("a");
        TestScreen.Seconds(0.3);
        Assert.Equal((null, 0), (image.Shown, image.AlphaGroup.Alpha));
        image.Arrive("b");
        TestScreen.Seconds(0.3);
        Assert.Equal(("b", 1), (image.Shown, image.AlphaGroup.Alpha));
        Assert.Equal(["+a", "-a", "+b"], image.Calls);
    }

    [Fact]
    public void A_picture_is_released_while_its_image_is_disabled()
    {
        using var screen = new TestScreen();
        var image = screen.Add(new SlowImage());
        image.Set("a", AAsyncImageFadeMode.NoFade);
        image.Arrive("a");
        App.Frame();
        image.Owner.Active = false;
        image.Set("b");
        image.Owner.Active = true;
        image.Arrive("b");
        TestScreen.Seconds(0.3);
        Assert.Equal("b", image.Shown);
        image.Set(null);
        TestScreen.Seconds(0.3);
        Assert.Equal(0, image.AlphaGroup.Alpha);
        image.Owner.Destroy();
        App.Frame();
        Assert.Equal(["+a", "-a", "+b", "-b"], image.Calls);
    }

    [Theory]
    [InlineData(Side.Right, 0.5f, -50, 0, -20, 20)]
    [InlineData(Side.Left, 0.25f, 25, 50, -20, 20)]
    [InlineData(Side.Top, 0.75f, -50, 50, -20, 10)]
    public void A_filled_image_is_cut_at_its_end(Side to, float share, float left, float right, float bottom, float top)
    {
        using var screen = new TestScreen();
        var seen = new Corners();
        screen.Root.Add(new Box("Bar", Pin.At(Align.Centre, 100, 40)) { new Image(),
            new ImageSlicedFilled { FillAmount = share, FillDirection = to }, seen });
        App.Frame();
        Assert.Equal((new Vector2(left, bottom), new Vector2(right, top)), (seen.Min, seen.Max));
    }

    [Theory]
    [InlineData(300, 0.5f, -20, 20)]
    [InlineData(300, 0, -150, -110)]
    [InlineData(300, 1, 110, 150)]
    public void The_centre_of_a_sliced_image_can_keep_its_size(float width, float position, float left, float right)
    {
        using var screen = new TestScreen();
        var image = new ImageSlicedExtended
        {
            Sprite = new() { Texture = new Texture(100, 60), Border = new(30, 10) }, Kind = ImageKind.Sliced,
            KeepCenterSize = SlicedKeepCenterSize.KeepHorizontal, KeepCenterPositionX = position,
        };
        var seen = new Corners();
        screen.Root.Add(new Box("Frame", Pin.At(Align.Centre, width, 100)) { image, seen });
        App.Frame();
        Assert.Equal(36, seen.Places.Length);
        // The fifth of nine parts is the centre.
        Assert.Equal((left, right), (seen.Places[16].X, seen.Places[18].X));
        image.FillsCentre = false;
        App.Frame();
        Assert.Equal(32, seen.Places.Length);
    }

    [Fact]
    public void Transparent_parts_of_an_image_do_not_take_input()
    {
        using var screen = new TestScreen();
        // The texture is opaque on the left and transparent on the right.
        var texture = new Texture(40, 20);
        for (int i = 0; i < 800; i++) texture.Pixels()[i * 4 + 3] = (byte)(i % 40 < 20 ? 255 : 0);
        var sprite = new Sprite { Texture = texture };
        var image = new ImageSlicedExtended { Sprite = sprite, AlphaHitTestMinimumThreshold = 0.5f };
        var bar = new ImageSlicedFilled { FillAmount = 0.25f, AlphaHitTestMinimumThreshold = 0.5f };
        screen.Root.Add(new Box("Picture", Pin.At(Align.Centre, 400, 200)) { image });
        screen.Root.Add(new Box("Bar", Pin.At(Align.Centre, 400, 200)) { new Image { Sprite = sprite }, bar });
        App.Frame();
        Assert.Equal([true, true, false], Taken(image));
        Assert.Equal([true, false, false], Taken(bar));
        image.AlphaHitTestMinimumThreshold = 0;
        Assert.Equal([true, true, true], Taken(image));

        static IEnumerable<bool> Taken(IPointerFilter filter) => new[] { 800, 900, 1100 }.Select(x => filter.Takes(new(x, 540)));
    }

    [Fact]
    public void Graphics_with_their_own_shader_need_another_one_below_a_mask()
    {
        using var screen = new TestScreen();
        ConfigManager.Instance.SetConfig(new SoftMaskConfig().SetDefaultShaders()
            .AddReplacementPair("Screen/Finish", "Canvas/Effects").AddReplacementPair("Screen/Spread", "Canvas/Nowhere"));
        Assert.Equal([true, true, false],
            new[] { "Canvas/Image", "Screen/Finish", "Screen/Spread" }.Select(shader => SoftMask.IsValidShader(new(shader))));
        var own = new Image { Material = new("Screen/Finish") };
        screen.Root.Add(new Box("Mask") { new SoftMask(), new Box("Own") { own } });
        App.Frame();
        Assert.Equal("Canvas/Effects", own.Drawn[0].Shader.Name);
    }

    [Theory]
    [InlineData(SoftMask.BorderMode.Simple, true, -50, 50, 0)]
    [InlineData(SoftMask.BorderMode.Simple, false, -200, 200, 0)]
    [InlineData(SoftMask.BorderMode.Sliced, false, -200, 200, 1)]
    [InlineData(SoftMask.BorderMode.Tiled, false, -200, 200, 6)]
    public void A_mask_covers_the_area_of_its_sprite(SoftMask.BorderMode mode, bool fits, float left, float right, float tiles)
    {
        using var screen = new TestScreen();
        var sprite = new Sprite { Texture = new Texture(100, 100), Border = new(20, 0) };
        var mask = new SoftMask { Sprite = sprite, SpriteBorderMode = mode, PreserveAspect = fits };
        screen.Root.Add(new Box("Mask", Pin.At(Align.Centre, 400, 100)) { mask });
        App.Frame();
        var told = mask.Parameters;
        Assert.Equal((left, right), (told.MaskRect.X, told.MaskRect.Z));
        if (mode == SoftMask.BorderMode.Simple) return;
        // The left border, and the area to the right of it.
        var (places, uv, repeats) = (told.SlicedTiledBorders.Borders_aa1_w, told.SlicedTiledBorders.Borders_uu1_uu2,
            told.SlicedTiledBorders.Borders_repeat);
        Assert.Equal(new Vector4(-200, -180, 20, 360), new(places[2].X, places[3].X, places[2].Z, places[3].Z));
        Assert.Equal(new Vector4(0, 20, 20, 80), Vector4.Round(new Vector4(uv[2].X, uv[2].Z, uv[3].X, uv[3].Z) * 100));
        Assert.Equal(tiles, repeats[3].X);
    }

    [Fact]
    public void Masked_images_with_the_same_look_share_a_draw_call()
    {
        using var screen = new TestScreen();
        var (outer, inner, grey) = (new SoftMask(), new SoftMask { Texture = new Texture(4, 4) }, new UIDesaturate());
        Image[] images = [new(), new(), new()];
        // The mask is applied last, whatever the order of the components.
        screen.Root.Add(new Box("Outer")
        {
            outer, new Box("Inner") { inner, images.Select(image => new Box("Picture") { new SoftMaskable(), image }) }.As(out var box),
        });
        images[2].Owner.Add(grey);
        App.Frame();
        Assert.Same(images[0].Drawn[0], images[1].Drawn[0]);
        Assert.Equal((1, 0, 2), (Grey(2), Grey(0), Depth(2)));
        grey.Desaturate = 0.25f;
        box.Transform.AnchoredPosition = new(30, 0);
        App.Frame();
        Assert.Equal((0.25f, -30), (Grey(2), Moved(2)));
        outer.Destroy();
        App.Frame();
        Assert.Equal((1, 1), (Depth(0), Depth(2)));
        inner.Enabled = false;
        App.Frame();
        Assert.Equal(("Canvas/Image", 0), (images[0].Drawn[0].Shader.Name, Depth(2)));

        float Grey(int image) => images[image].Drawn[0].TryGet("_Grey", out float grey) ? grey : 0;
        // The horizontal offset to the nearest mask.
        float Moved(int image) => images[image].Drawn[0].TryGet("_SoftMask_WorldToMask", out float[] ways) ? ways[12] : 0;
        int Depth(int image) =>
            Enumerable.Range(1, 4).FirstOrDefault(depth => images[image].Drawn[0].TryGet($"SOFTMASK_DEPTH_{depth}", out bool on) && on);
    }

    [Fact]
    public void Changing_a_disabled_effect_does_not_affect_other_objects()
    {
        using var screen = new TestScreen();
        var (grey, other) = (new UIDesaturate { Desaturate = 0.5f }, new Image());
        screen.Root.Add(new Box("Grey") { new Image(), grey });
        screen.Root.Add(new Box("Other") { other });
        App.Frame();
        grey.Enabled = false;
        App.Frame();
        grey.Desaturate = 0.25f;
        grey.Enabled = true;
        grey.Desaturate = 0.75f;
        other.Owner.Add(new UIReplaceColour());
        App.Frame();
        Assert.False(other.Drawn[0].TryGet("_Grey", out float shade), $"{shade}");
        Assert.True(grey.Owner.Get<Image>()!.Drawn[0].TryGet("_Grey", out shade) && shade == 0.75f);
    }

    [Fact]
    public void Graphics_that_a_mask_can_not_cover_are_reported()
    {
        using var screen = new TestScreen();
        Box place = new("Picture") { new Image() };
        for (int i = 0; i < 5; i++) place = new("Mask") { new SoftMask(), place, i == 0 ? new Box("Own") { OwnWay() } : null };
        screen.Root.Add(place);
        App.Frame();
        var found = new List<SoftMask>();
        place.GetAllBelow(found);
        var inner = found[^1];
        inner.Owner.Add(new Box("Late") { new Image() });
        int tooDeep = 0;
        SoftMask.FindNestedMasksTooDeep(screen.Root.Transform, 0, ref tooDeep);
        var free = new List<Transform>();
        SoftMask.FindChildrenWithoutMaskables(place.Transform, free);
        Assert.Equal((5, 1, "Late", "Own"), (inner.GetMaskDepth(), tooDeep, Assert.Single(free).Owner.Name,
            Assert.Single(inner.FindUnsupportedSoftmaskables()).Owner.Name));

        static Image OwnWay() => new() { Material = new("Graphics/Backdrop") };
    }

    [Theory]
    [InlineData(true, false, 1)]
    [InlineData(false, false, -1)]
    [InlineData(true, true, 0)]
    public void A_dark_overlay_has_holes_unless_it_ignores_masks_or_is_one(bool maskable, bool isMask, int looksAt)
    {
        using var screen = new TestScreen();
        var cover = new Image { Maskable = maskable };
        screen.Root.Add(new Box("Cover") { cover, isMask ? new StencilMask() : null, new InverseStencilMaskFill() });
        App.Frame();
        Assert.Equal(looksAt, cover.Drawn[0].TryGet("_StencilReadMask", out int mask) ? mask : -1);
        Assert.NotNull(cover.AfterChildren);
    }

    [Fact]
    public void A_gradient_runs_in_the_direction_of_its_angle()
    {
        using var screen = new TestScreen();
        var seen = new Corners();
        var gradient = new UIGradient { Angle = -45 };
        screen.Root.Add(new Box("Square", Pin.At(Align.Centre, 100, 100)) { new Image(), gradient, seen });
        App.Frame();
        // The order is: lower left, upper left, upper right, lower right.
        Assert.Equal([128, 255, 128, 0], seen.Reds.Select(red => (int)red));
        gradient.Angle = 90;
        App.Frame();
        Assert.Equal([255, 0, 0, 255], seen.Reds.Select(red => (int)red));
    }

    sealed class Corners : Component, IMeshHook
    {
        public Vector2 Min, Max;
        public byte[] Reds = [];
        public Vector2[] Places = [];

        public void Change(UiMesh mesh)
        {
            var corners = mesh.Vertices.ToArray();
            Min = corners.Select(corner => corner.Position.AsVector2()).Aggregate(Vector2.Min);
            Max = corners.Select(corner => corner.Position.AsVector2()).Aggregate(Vector2.Max);
            Places = [.. corners.Select(corner => corner.Position.AsVector2())];
            Reds = corners.Select(corner => corner.Colour.R).ToArray();
        }
    }

    sealed class SlowImage : AAsyncImage<string>
    {
        readonly Dictionary<string, TaskCompletionSource> m_loads = [];

        public readonly List<string> Calls = [];
        public string? Shown;

        public void Arrive(string asset) => m_loads[asset].TrySetResult();

        protected override Task Load(string asset)
        {
            Calls.Add("+" + asset);
            return (m_loads[asset] = new()).Task;
        }

        protected override bool IsImageSet() => Shown != null;
        protected override void UpdateImage(string asset) => Shown = asset;
        protected override void Unload(string asset) => Calls.Add("-" + asset);
    }
}
