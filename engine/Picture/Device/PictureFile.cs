using SkiaSharp;

namespace Engine;

/// <summary>Reads and writes PNG and JPEG. Their first row is the top one; in textures it is the bottom one.</summary>
static class PictureFile
{
    /// <summary>Slightly larger files than with the highest compression, but five times as fast.</summary>
    static readonly SKPngEncoderOptions s_png = new(SKPngEncoderFilterFlags.Paeth, 4);

    const int LargestSide = 16384;

    public static Texture Decode(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("Not a PNG or JPEG file.");
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        if (info.Width > LargestSide || info.Height > LargestSide)
            throw new InvalidDataException($"A picture of {info.Width} x {info.Height} pixels is too large.");
        using var bitmap = new SKBitmap(info);
        var result = codec.GetPixels(info, bitmap.GetPixels());
        if (result != SKCodecResult.Success) throw new InvalidDataException($"A broken picture file: {result}.");
        var texture = new Texture(info.Width, info.Height, mips: true);
        Flip(bitmap.GetPixelSpan(), texture.Pixels(), info.Width * 4);
        texture.Apply();
        return texture;
    }

    public static byte[] Encode(Texture texture, FileType type)
    {
        var colours = Colours(texture);
        // Opaque files are smaller, and some programs can't display files with alpha.
        var alpha = IsOpaque(colours) ? SKAlphaType.Opaque : SKAlphaType.Unpremul;
        var info = new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, alpha);
        using var bitmap = new SKBitmap(info);
        unsafe { Flip(colours, new((void*)bitmap.GetPixels(), info.BytesSize), info.Width * 4); }
        using var pixels = new SKPixmap(info, bitmap.GetPixels());
        using var file = type == FileType.Png ? pixels.Encode(s_png) : pixels.Encode(SKEncodedImageFormat.Jpeg, 92);
        return file!.ToArray();
    }

    static bool IsOpaque(ReadOnlySpan<byte> colours)
    {
        for (int i = 3; i < colours.Length; i += 4)
            if (colours[i] != 255) return false;
        return true;
    }

    static ReadOnlySpan<byte> Colours(Texture texture)
    {
        if (texture.Shape.Format == Format.Rgba8) return texture.Pixels();
        var pixels = new byte[texture.Width * texture.Height * 4];
        for (int i = 0; i < texture.Width * texture.Height; i++)
        {
            Colour32 colour = At(texture, i);
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) = (colour.R, colour.G, colour.B, colour.A);
        }
        return pixels;
    }

    static Colour At(Texture texture, int pixel)
    {
        var bytes = texture.Pixels().Slice(pixel * texture.Shape.PixelBytes, texture.Shape.PixelBytes);
        float grey = texture.Shape.Format switch
        {
            Format.R8 => bytes[0] / 255f,
            Format.R32F => BitConverter.ToSingle(bytes),
            Format.R16 => BitConverter.ToUInt16(bytes) / (float)ushort.MaxValue,
            _ => (float)BitConverter.ToHalf(bytes),
        };
        if (texture.Shape.Format != Format.Rgba16F) return new(grey, grey, grey);
        return new Colour(grey, (float)BitConverter.ToHalf(bytes[2..]), (float)BitConverter.ToHalf(bytes[4..]),
            (float)BitConverter.ToHalf(bytes[6..])).ToSeen();
    }

    static void Flip(ReadOnlySpan<byte> from, Span<byte> to, int row)
    {
        for (int at = 0; at < from.Length; at += row) from.Slice(at, row).CopyTo(to.Slice(from.Length - row - at, row));
    }
}
