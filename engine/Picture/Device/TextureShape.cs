namespace Engine;

/// <summary>Size and format of a texture on the graphics card. Linear textures contain numbers instead of colours.</summary>
readonly record struct TextureShape(int Width, int Height, Format Format, int Levels = 1, bool Linear = false, bool Cube = false)
{
    const int LeastLarge = 512;

    public int PixelBytes => Format switch
    {
        Format.R8 => 1,
        Format.R16F or Format.R16 => 2,
        Format.Rgba16F => 8,
        _ => 4,
    };
    /// <summary>Whether its largest levels can be left out, see QualityLevel.TextureMipsLeftOut.</summary>
    public bool IsLarge => Levels > 1 && Mipmaps.CanMake(this) && Math.Max(Width, Height) >= LeastLarge;

    public TextureShape Without(int steps) =>
        this with { Width = WidthAt(steps), Height = HeightAt(steps), Levels = Levels - steps };

    public int WidthAt(int level) => Math.Max(1, Width >> level);
    public int HeightAt(int level) => Math.Max(1, Height >> level);
    public int FaceBytes(int level) => WidthAt(level) * HeightAt(level) * PixelBytes;
    public int BytesAt(int level) => FaceBytes(level) * (Cube ? 6 : 1);

    public static int AllLevels(int width, int height) => BitOperations.Log2((uint)Math.Max(width, height)) + 1;
}
