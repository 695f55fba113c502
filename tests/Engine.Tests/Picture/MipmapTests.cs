namespace Engine.Tests;

public sealed class MipmapTests
{
    // An average of black and white is brighter than half of 255 if the bytes are colours, because light is mixed.
    [Theory]
    [InlineData(false, 188), InlineData(true, 128)]
    public void Mipmaps_mix_colours_as_light(bool isPlain, byte mixed)
    {
        var shape = new TextureShape(2, 2, Format.Rgba8, Levels: 2, isPlain);
        byte[] pixels = [0, 0, 0, 0, 255, 255, 255, 255, 255, 255, 255, 255, 0, 0, 0, 0];
        Assert.Equal([mixed, mixed, mixed, 128], Mipmaps.Next(shape, 0, pixels).ToArray());
    }

    [Fact]
    public void Mipmaps_of_textures_with_odd_sizes_are_not_shifted()
    {
        var shape = new TextureShape(5, 1, Format.R8, Levels: 3);
        Assert.Equal([30, 130], Mipmaps.Next(shape, 0, new byte[] { 0, 40, 80, 120, 160 }).ToArray());
    }
}
