using Quorvik.Core;
using Quorvik.UI;

namespace Quorvik.Tests.Ui;

public class ScreenAreaTests
{
    static readonly AspectRatioLimiterSettings s_limits = new();

    [Theory]
    [InlineData(1920, 1080, 0, 0, 1, 1)]
    [InlineData(1200, 900, 0, 0, 1, 1)]
    [InlineData(2500, 1000, 0.0333f, 0, 0.9333f, 1)]
    [InlineData(900, 900, 0, 0.125f, 1, 0.75f)]
    [InlineData(900, 0, 0, 0, 1, 1)]
    public void Very_wide_and_narrow_windows_use_the_largest_allowed_picture(float width, float height, float x, float y, float w, float h)
    {
        using var screen = new TestScreen();
        ConfigManager.Instance.SetConfig(s_limits);
        Display.Size = new(width, height);
        Same(new(x, y, w, h), AspectRatioLimiterUtils.GetVirtualScreenRect());
    }

    [Fact]
    public void Screens_cameras_and_bars_fit_together_in_a_narrow_window()
    {
        using var screen = new TestScreen();
        ConfigManager.Instance.SetConfig(s_limits);
        var eye = new Camera();
        var area = new AspectRatioLimiterArea();
        var overlay = AspectRatioLimiterOverlay.Build(1, Colour.Black);
        Scenes.Kept.Add(new("Eye") { eye, new CameraAspectRatioLimiter() });
        Scenes.Kept.Add(overlay);
        App.Frame();
        Assert.False(overlay.Get<Canvas>()!.Enabled);
        overlay.Add(new Box("Area") { area });

        Display.Size = new(960, 960);
        App.Frame(2);
        Same(new(0, 0.125f, 1, 0.75f), eye.Viewport);
        Same(new(0, 120, 960, 720), screen.Root.Transform.OnScreen);
        Same(new(0, 120, 960, 720), area.Transform.OnScreen);
        Same(new(0, 0, 960, 120), ((RectTransform)overlay.Transform[0]).OnScreen);
        Same(new(0, 840, 960, 120), ((RectTransform)overlay.Transform[1]).OnScreen);

        Display.Size = new(1920, 1080);
        App.Frame(2);
        Same(new(0, 0, 1, 1), eye.Viewport);
        Assert.False(overlay.Get<Canvas>()!.Enabled);
    }

    [Fact]
    public void Contents_avoid_notches_and_backgrounds_extend_to_the_edges()
    {
        using var screen = new TestScreen();
        var safe = new TitleSafeArea { CentrePadding = TitleSafeArea.EdgeCentrePadding.Horizontal };
        var background = new InverseTitleSafeArea();
        screen.Root.Add(new Box("Safe") { safe, new Box("Background") { background } });
        App.Frame();
        Assert.False(safe.HaveSafeArea);

        Display.SafeArea = new(96, 0, 1824, 1026);
        App.Frame(2);
        Assert.True(safe.HaveSafeArea);
        Same(new(96, 0, 1728, 1026), safe.Transform.OnScreen);
        Same(new(0, 0, 1920, 1080), background.Transform.OnScreen);

        safe.AddCustomPadding("Keyboard", new(0, 0, 0, 200, TitleSafeArea.CustomPaddingUnit.DpOrPoint));
        Assert.Throws<ArgumentException>(() => safe.AddCustomPadding("Keyboard", default));
        App.Frame(2);
        Same(new(96, 200, 1728, 826), safe.Transform.OnScreen);
        safe.RemoveCustomPadding("Keyboard");
        Display.SafeArea = new(0, 0, 1920, 1080);
        App.Frame(2);
        Same(new(0, 0, 1920, 1080), safe.Transform.OnScreen);
    }

    [Theory]
    [InlineData(420, 16.535f)]
    [InlineData(560, 18)]
    public void On_small_screens_the_canvas_is_not_scaled_beyond_its_pixels(float dpi, float expected) =>
        Assert.Equal(expected, new DPICanvasScaler().SetPhysicalScaleFactor(25.4f, new(1080, 2400), dpi), 0.01f);

    [Fact]
    public void Positions_in_the_world_are_converted_to_screens_and_to_canvases_in_the_world()
    {
        using var screen = new TestScreen();
        ConfigManager.Instance.SetConfig(s_limits);
        Display.Size = new(1080, 1080);
        var eye = new Camera();
        Scenes.Kept.Add(new("Eye") { eye, new CameraAspectRatioLimiter() });
        var half = new Box("Half") { Transform = { AnchorMin = new(0.5f, 0) } };
        screen.Root.Add(half);
        App.Frame(2);
        var size = screen.Root.Transform.Rect.Size;
        Same(new(size.X / 2, 0, size.X / 2, size.Y), RectTransformUtils.GetCanvasSpaceRect(half.Transform, screen.Root.Get<Canvas>()));

        Vector3 thing = new(1, 2, 10);
        var place = RectTransformUtils.ConvertToUIPosition(thing, half.Transform, eye);
        Assert.Equal(eye.ToScreen(thing).Y, place.Y, 0.01f);
        half.Transform.Position = new(0, 0, 5);
        Near(new(0.5f, 1, 5), RectTransformUtils.ConvertToUIPosition(thing, half.Transform, eye, eye));
        half.Transform.Position = new(0, 0, -5);
        Assert.Equal(Vector3.Zero, RectTransformUtils.ConvertToUIPosition(thing, half.Transform, eye, eye));

        static void Near(Vector3 expected, Vector3 found) => Assert.True(Vector3.Distance(expected, found) < 0.001f, $"{found}");
    }

    [Fact]
    public void Only_layout_elements_of_the_highest_priority_count()
    {
        Wish low = new(200, 0), first = new(80, 1), second = new(120, 1), silent = new(-1, 3);
        Assert.Equal(120, LayoutUtils.GetPreferredWidth([first, low, second, silent]));
        Assert.Equal(120, LayoutUtils.GetPreferredWidth([second, silent, first, low]));
        Assert.Equal(0, LayoutUtils.GetPreferredWidth([silent]));
    }

    [Theory]
    [InlineData(ImageContentFitter.FitMode.Shrink, 100, 2)]
    [InlineData(ImageContentFitter.FitMode.Expand, 100, 1)]
    [InlineData(ImageContentFitter.FitMode.FitWidth, 0, 1)]
    public void The_important_part_of_a_picture_fits_its_frame(ImageContentFitter.FitMode mode, float width, float scale)
    {
        using var screen = new TestScreen();
        var fitter = new ImageContentFitter { ContentFitMode = mode, ContentRect = new(0, 0, width, 100) };
        var picture = new Box("Picture", Pin.At(Align.Centre, 300, 300)) { fitter };
        screen.Root.Add(new Box("Frame", Pin.At(Align.Centre, 200, 100)) { picture });
        App.Frame(2);
        Assert.Equal(scale, fitter.Transform.LocalScale.X);
        Assert.Equal(-50 * scale, fitter.Transform.AnchoredPosition.Y);
    }

    [Fact]
    public void A_background_is_as_large_as_its_contents_and_the_padding()
    {
        using var screen = new TestScreen();
        var wish = new LayoutElement { Preferred = new(120, 40) };
        var plate = new Box("Plate", Pin.At(Align.Centre, 10, 10))
        {
            new ChildContentSizeFitter { Padding = new(5, 10), HorizontalFit = FitMode.PreferredSize, VerticalFit = FitMode.PreferredSize },
            new Box("Contents") { wish },
        };
        screen.Root.Add(plate);
        App.Frame(2);
        Assert.Equal(new(130, 60), plate.Transform.Rect.Size);
        Assert.Equal(new(120, 40), wish.Transform.Rect.Size);
    }

    static void Same(Rect expected, Rect found)
    {
        float apart = Vector2.Distance(expected.Min, found.Min) + Vector2.Distance(expected.Max, found.Max);
        Assert.True(apart < 0.01f, $"{expected} != {found}");
    }

    sealed record Wish(float Width, int Priority) : ILayoutElement
    {
        float ILayoutElement.Preferred(Axis axis) => Width;
    }
}
