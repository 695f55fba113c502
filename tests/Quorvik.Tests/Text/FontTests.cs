using System.Runtime.InteropServices;
using Quorvik.Core;
using Quorvik.UI;

namespace Quorvik.Tests.Text;

public class FontTests
{
    [Fact]
    public void The_first_entry_for_this_system_defines_the_fallback_fonts_of_a_language()
    {
        OSPlatform[] ours = [OSPlatform.Windows, OSPlatform.OSX, OSPlatform.Linux];
        var config = new OSFontFallbackConfig(
            new PlatformFontFallback([OSPlatform.Create("abacus")], new LanguageSpecificFontFiles("thai", Own("Beads"))),
            new PlatformFontFallback(ours, new("default", Own("Any")), new("thai", "No such family", Own("Palm"), Own("Any"))),
            new PlatformFontFallback(ours, new LanguageSpecificFontFiles("thai", Own("Never"))));
        var thai = config.GetOSFontFallbackList("thai");
        var others = config.GetOSFontFallbackList("greek");
        Assert.Equal(2, thai.Count);
        Assert.Same(Assert.Single(others), thai[1]);
        Assert.Same(others, config.GetOSFontFallbackList("default"));

        static FontFamily Own(string name) => new(name) { EmbeddedFontGUID = name };
    }

    [Fact]
    public void A_label_can_use_a_single_font()
    {
        using var screen = new TextScreen();
        Lazy<Font> plain = new(() => TextScreen.Load("Commissioner-Medium")), other = new(() => TextScreen.Load("Alegreya-ExtraBold"));
        var fonts = new GlobalFontList(("Plain", plain));
        fonts.AddOverrideSet(new("Other", ("Plain", other)));
        ConfigManager.Instance.SetConfig(fonts);
        var label = new SmartText { Text = "<b>Hazel</b>", GlobalFont = "Plain" };
        screen.Root.Add(new Box("Label", Pin.At(Align.Centre, 300, 50)) { label });
        App.Frame();
        Assert.Equal((plain.Value, true), (Face(), TextEntries.Items[0].Glyph.FakesBold));
        float bold = label.Layout.ComputedDimension.X;
        label.Text = "Hazel";
        App.Frame();
        Assert.InRange(bold / label.Layout.ComputedDimension.X, 1.05f, 1.15f);
        fonts.SetActiveOverride("Other");
        App.Frame();
        Assert.Equal(other.Value, Face());
        (label.GlobalFont, label.Font) = ("", plain.Value);
        App.Frame();
        Assert.Equal(plain.Value, Face());

        static Font Face() => TextEntries.Items[0].Glyph.Face!;
    }

    [Fact]
    public void An_image_beside_a_single_font_is_as_high_as_the_font_size()
    {
        using var screen = new TextScreen();
        var images = new InlineImageSet(new InlineImageInfo("coin", new() { Texture = new(40, 40) }));
        var label = new SmartText { Text = "<img=coin/>", Font = TextScreen.Load("Commissioner-Medium"), FontSize = 20, ImageSet = images };
        screen.Root.Add(new Box("Label") { label });
        App.Frame();
        Assert.Equal(84, label.Layout.ComputedDimension.X);
    }

    [Fact]
    public void A_label_uses_a_material_of_its_font_until_it_gets_its_own()
    {
        using var screen = new TextScreen();
        var (look, own) = (Guid.NewGuid(), new Material("Canvas/Effects"));
        var family = new SmartTextProFontAsset(() => TextScreen.Load("Commissioner-Medium"));
        family.MaterialPresets[look] = new("Canvas/Effects");
        var label = new SmartTextPro { Text = "Hazel", Font = family, MaterialGUID = look };
        screen.Root.Add(new Box("Label") { label });
        App.Frame();
        Assert.Equal((family.MaterialPresets[look], look), (label.Drawn[0], label.MaterialGUID));
        label.Material = own;
        App.Frame();
        Assert.Equal((own, default), (label.Drawn[0], label.MaterialGUID));
        label.MaterialGUID = look;
        App.Frame();
        Assert.Equal(family.MaterialPresets[look], label.Drawn[0]);
    }
}
