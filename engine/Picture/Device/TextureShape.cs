namespace Engine;

/// <summary>Size and make of a texture on the graphics card; a linear one holds numbers instead of colours.</summary>
readonly record struct TextureShape(int Width, int Height, Format Format, int Levels = 1, bool Linear = false, bool Cube = false)
{
    public int PixelBytes => Format switch { Format.Rgba8 => 4, Format.R8 => 1, Format.Rgba16F => 8, Format.R16F => 2, _ => 4 };
    public int WidthAt(int level) => Math.Max(1, Width >> level);
    public int HeightAt(int level) => Math.Max(1, Height >> level);
    public int FaceBytes(int level) => WidthAt(level) * HeightAt(level) * PixelBytes;
    public int BytesAt(int level) => FaceBytes(level) * (Cube ? 6 : 1);

    public static int AllLevels(int width, int height) => BitOperations.Log2((uint)Math.Max(width, height)) + 1;
}
