public class LightingTests
{
    [Fact]
    public void The_sky_changes_gradually_between_palettes()
    {
        var first = SkyPaletteParameter.Interp(default, new(2, 0, 0), 1);
        Assert.Equal(new(2, 2, 0), first);
        Assert.Equal(new(2, 5, 0.4f), SkyPaletteParameter.Interp(first, new(5, 0, 0), 0.4f));
        Assert.Equal(new(5, 5, 0), SkyPaletteParameter.Interp(first, new(5, 0, 0), 0.9995f));
        Assert.Equal(0, SkyPaletteParameter.Interp(first, new(2, 0, 0), 0.4f).Blend);
    }

    [Fact]
    public void Fog_of_several_volumes_is_mixed_by_its_visible_effect()
    {
        var scene = new Fog { Colour = new(0, 0, 1), Start = 0, End = 100 };
        var (colour, line) = HxLightingOverrideRendererFeature.FogOverridePass.Mix(scene,
            new() { BlendIntensity = 0.5f, FogColor = new(1, 0, 0), StartDistance = 0, EndDistance = 300 });
        Assert.Equal(new(0.5f, 0, 0.5f), colour);
        Assert.Equal(new(0, 0, -1 / 200f, 1), line);
        (_, line) = HxLightingOverrideRendererFeature.FogOverridePass.Mix(scene,
            new() { BlendIntensity = 1, StartDistance = 50, EndDistance = 50 });
        Assert.Equal(default, line);
    }
}
