using Quorvik.UI;

namespace Quorvik.Tests.Text;

public class EffectTests
{
    [Fact]
    public void A_text_fades_in_letter_by_letter_and_reports_its_end()
    {
        using var screen = new TextScreen();
        var (fade, controller) = Fading(screen, "0123456789", out _);
        int completed = 0;
        controller.OnFadeCompleted += () => completed++;
        Assert.Equal(11, fade.CharacterCount);

        controller.ShowTiming = 11;
        controller.ShowFade();
        Assert.Equal(SmartTextFadeController.State.Hidden, controller.GetFadeState());
        App.Frame(31);
        Assert.Equal(SmartTextFadeController.State.Showing, controller.GetFadeState());
        Assert.Equal(fade.FullyVisibleOffset / 2, fade.FadeOffset, 0.02f);
        App.Frame(40);
        Assert.Equal((SmartTextFadeController.State.FullyVisible, 1), (controller.GetFadeState(), completed));

        (controller.HideTimingMode, controller.HideTiming) = (SmartTextFadeController.TimingMode.CompleteInSeconds, 0.1f);
        controller.HideFade();
        App.Frame(3);
        Assert.Equal(SmartTextFadeController.State.Hiding, controller.GetFadeState());
        App.Frame(10);
        Assert.Equal((SmartTextFadeController.State.Hidden, 0f, 2), (controller.GetFadeState(), fade.FadeOffset, completed));
    }

    [Theory]
    [InlineData(0, 0), InlineData(0.25f, 0.5f), InlineData(1, 1)]
    public void At_the_start_of_a_fade_no_letter_is_visible_and_at_its_end_all_are(float way, float shown)
    {
        using var screen = new TextScreen();
        var (fade, _) = Fading(screen, "0123456789012345678901234567890", out _);
        fade.FadeOffset = way * fade.FullyVisibleOffset;
        App.Frame();
        Assert.True(((IMaterialHook)fade).Change(new("Canvas/Image")).TryGet("_fadeRange", out Vector4 range));
        float[] missing = [.. Enumerable.Range(0, 32).Select(i => Math.Clamp((i / 32f - range.Z) * range.W, 0, 1))];
        Assert.Equal(shown * 32, missing.Sum(part => 1 - part), way is 0 or 1 ? 0.01f : 12);
    }

    [Fact]
    public void A_fade_also_works_below_a_mask()
    {
        using var screen = new TextScreen();
        var (fade, _) = Fading(screen, "Hazel", out var label);
        fade.Owner.Add(new SoftMask());
        App.Frame();
        fade.FadeOffset = fade.FullyVisibleOffset;
        var drawn = label.Drawn[0];
        Assert.True(drawn.TryGet("_fadeRange", out Vector4 range) && range.Z == 1 && drawn.TryGet("SOFTMASK_DEPTH_1", out bool on) && on);
    }

    [Fact]
    public void Images_that_are_added_to_a_text_are_masked_too()
    {
        using var screen = new TextScreen();
        var images = new InlineImageSet(new InlineImageInfo("coin", new() { Texture = new(40, 40) }));
        var label = new SmartTextPro { Text = "a", ImageSet = images };
        screen.Root.Add(new Box("Mask") { new SoftMask(), new Box("Text") { label } });
        App.Frame();
        label.Text = "a<img=coin/>";
        App.Frame();
        Assert.Equal(["Canvas/Effects", "Canvas/Effects"], label.Drawn.Select(drawn => drawn.Shader.Name));
    }

    [Fact]
    public void A_fade_without_speed_or_letters_ends_at_once()
    {
        using var screen = new TextScreen();
        foreach (string text in new[] { "Hazel", "" })
        {
            var (_, controller) = Fading(screen, text, out _);
            (controller.ShowTiming, int completed) = (0, 0);
            controller.OnFadeCompleted += () => completed++;
            controller.ShowFade();
            App.Frame(2);
            Assert.Equal((SmartTextFadeController.State.FullyVisible, 1), (controller.GetFadeState(), completed));
            controller.StopFade(showAllText: false);
            Assert.Equal(SmartTextFadeController.State.Hidden, controller.GetFadeState());
        }
    }

    [Fact]
    public void A_shadow_is_behind_its_text_and_fades_with_it()
    {
        using var screen = new TextScreen();
        var label = new SmartTextPro { Text = "ab", FontSize = 30, Colour = new(1, 1, 1, 128 / 255f) };
        var shadow = new SmartTextShadow { EffectDistance = new(700, -700), EffectColor = new(0, 0, 0, 128 / 255f) };
        var seen = new Watcher();
        screen.Root.Add(new Box("Text") { label, shadow, seen });
        App.Frame();
        Assert.Equal(new(600, -600), shadow.EffectDistance);
        Assert.Equal(16, seen.Corners.Length);
        Assert.Equal(new Colour32(0, 0, 0, 64), seen.Corners[0].Colour);
        Assert.Equal(seen.Corners[8].Position + new Vector3(600, -600, 0), seen.Corners[0].Position);
    }

    [Fact]
    public void Texts_with_named_colours_follow_a_change_of_the_palette()
    {
        using var screen = new TextScreen();
        var palette = new MasterColourList(new MasterColour("ink", Colour.Black));
        palette.AddOverrideSet(new("night", new MasterColour("ink", Colour.White)));
        Quorvik.Core.ConfigManager.Instance.SetConfig(palette);
        var seen = new Watcher();
        screen.Root.Add(new Box("Text") { new SmartTextPro { Text = "<c=ink>a</c>" }, seen });
        App.Frame();
        Assert.Equal(new Colour32(0, 0, 0), seen.Corners[0].Colour);
        palette.SetActiveOverride("night");
        App.Frame();
        Assert.Equal(new Colour32(255, 255, 255), seen.Corners[0].Colour);
    }

    [Fact]
    public void The_image_set_that_was_added_last_is_searched_first()
    {
        var (old, fresh, extra) = (Image("coin"), Image("coin"), Image("coin"));
        var group = new InlineImageSetGroup(new InlineImageSet(old), new InlineImageSet(fresh, Image("coin")));
        int told = 0;
        group.OnImageSetChanged += () => told++;
        Assert.Same(fresh, group.GetByKey("coin"));
        var added = new InlineImageSet(extra);
        group.AddRealtimeInlineImageSet(added);
        Assert.Same(extra, group.GetByKey("coin"));
        added.Images.Clear();
        added.RebuildDictionary();
        Assert.Same(fresh, group.GetByKey("coin"));
        group.RemoveRealtimeInlineImageSet(added);
        added.Images.Add(extra);
        added.RebuildDictionary();
        Assert.Equal(3, told);
    }

    static InlineImageInfo Image(string key) => new(key, new() { Texture = new(4, 4) });

    static (SmartTextFadeFX, SmartTextFadeController) Fading(TextScreen screen, string text, out SmartTextPro label)
    {
        var (fade, controller) = (new SmartTextFadeFX(), new SmartTextFadeController());
        screen.Root.Add(new Box("Text") { new SmartTextPro { Text = text, FontSize = 30 }.As(out label), fade, controller });
        App.Frame();
        return (fade, controller);
    }

    sealed class Watcher : Component, IMeshHook
    {
        public UiVertex[] Corners { get; private set; } = [];
        public void Change(UiMesh mesh) => Corners = mesh.Vertices.ToArray();
    }
}
