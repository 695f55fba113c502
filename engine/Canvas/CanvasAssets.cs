namespace Engine;

/// <summary>Registers how sprites and fonts are written into bundles and read from them.</summary>
static class CanvasAssets
{
    public static void RegisterKinds()
    {
        FrameHooks.Kind<Font>("font", static (writer, font) => writer.Write(font.File.Span), static (data, _) => Font.Load(data));
        FrameHooks.Kind<ScreenTexture>("screen texture", ScreenTexture.Write, ScreenTexture.Read);
        FrameHooks.Kind<Sprite>("sprite", Write, Read);
    }

    static void Write(BinaryWriter writer, Sprite sprite)
    {
        if (sprite.Texture.Name == "") throw new InvalidOperationException("The texture of a sprite needs the name it has in the bundle.");
        writer.Write(sprite.Texture.Name);
        foreach (int number in (ReadOnlySpan<int>)[sprite.Area.X, sprite.Area.Y, sprite.Area.Width, sprite.Area.Height])
            writer.Write(number);
        Write(writer, sprite.Border);
        Write(writer, sprite.Padding);
        writer.Write(sprite.PixelsPerUnit);
        writer.Write(sprite.Sizes.Count);
        foreach (var size in sprite.Sizes) Write(writer, size);
    }

    static Sprite Read(ReadOnlyMemory<byte> data, Bundle bundle)
    {
        using var reader = new BinaryReader(new MemoryStream(data.ToArray()));
        return Read(reader, bundle);
    }

    static Sprite Read(BinaryReader reader, Bundle bundle)
    {
        string texture = reader.ReadString();
        return new()
        {
            Texture = bundle.Load<Texture>(texture) ?? Bundle.Get<Texture>(texture),
            Area = new(reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32()),
            Border = ReadInsets(reader),
            Padding = ReadInsets(reader),
            PixelsPerUnit = reader.ReadSingle(),
            Sizes = ReadSizes(reader, bundle),
        };
    }

    static Sprite[] ReadSizes(BinaryReader reader, Bundle bundle)
    {
        var sizes = new Sprite[reader.ReadInt32()];
        for (int i = 0; i < sizes.Length; i++) sizes[i] = Read(reader, bundle);
        return sizes;
    }

    static void Write(BinaryWriter writer, Insets insets)
    {
        foreach (float number in (ReadOnlySpan<float>)[insets.Left, insets.Bottom, insets.Right, insets.Top]) writer.Write(number);
    }

    static Insets ReadInsets(BinaryReader reader) =>
        new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
}
