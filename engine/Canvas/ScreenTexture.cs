using System.IO.Compression;

namespace Engine;

/// <summary>
/// A texture that exists at several scales, so that sprites are sharp at every window size: the best match is drawn. Sizes of sprites
/// refer to scale 1.
/// </summary>
public sealed class ScreenTexture : Texture
{
    /// <summary>Screens may be drawn up to this much smaller than they could be, if that makes them sharp.</summary>
    const float LeastShareOfScale = 0.93f;

    /// <summary>
    /// The scales at which textures are painted, for small windows up to the largest screens. At each of them six units are whole pixels.
    /// </summary>
    public static readonly IReadOnlyList<float> Scales = [1 / 2f, 2 / 3f, 5 / 6f, 1, 4 / 3f, 3 / 2f, 2];

    readonly ScreenPage[] m_pages;
    (int Number, Task<Texture> Page) m_ahead = (-1, null!);
    Texture? m_shown;
    int m_number = -1;

    /// <summary>Pages are in order from small to large; one of them has scale 1.</summary>
    public ScreenTexture(string name, params IEnumerable<ScreenPage> pages) : this([.. pages]) => Name = name;

    ScreenTexture(ScreenPage[] pages) : base(ShapeOf(Whole(pages)), buildsMips: false) => m_pages = pages;

    /// <summary>
    /// Returns the nearest painted scale that is only slightly smaller, because then each pixel of a texture is one pixel of the screen.
    /// </summary>
    internal static float Settle(float scale)
    {
        for (int i = Scales.Count - 1; i >= 0; i--)
            if (Scales[i] <= scale * 1.001f) return Scales[i] < scale * LeastShareOfScale ? scale : Scales[i];
        return scale;
    }

    private protected override Texture Shown
    {
        get
        {
            int number = Fitting(Canvas.ScreenScale);
            if (number == m_number) return m_shown!;
            m_shown?.Dispose();
            m_number = number;
            m_shown = m_ahead.Number == number ? m_ahead.Page.Result : Unpack(m_pages[number]);
            m_ahead = (-1, null!);
            return m_shown;
        }
    }

    private protected override byte[] Fetch(int level) => Unpack(Whole(m_pages)).Pixels().ToArray();

    int Fitting(float scale)
    {
        int number = 0;
        while (number < m_pages.Length - 1 && m_pages[number].Scale < scale) number++;
        return number;
    }

    Texture Unpack(in ScreenPage page)
    {
        var shape = ShapeOf(page);
        var pixels = Buffers.New(shape.BytesAt(0));
        if (!BrotliDecoder.TryDecompress(page.Packed, pixels.Span, out int length) || length != pixels.Length)
            throw new InvalidDataException($"{Name} does not unpack at scale {page.Scale}.");
        return new(shape, pixels) { Name = Name, Wrap = Wrap.Clamp };
    }

    static TextureShape ShapeOf(in ScreenPage page) => new(page.Width, page.Height, Format.Rgba8);
    static ScreenPage Whole(ScreenPage[] pages) => pages.First(page => page.Scale == 1);

    internal static void Write(BinaryWriter to, ScreenTexture texture)
    {
        using var head = new MemoryStream();
        using var writer = new BinaryWriter(head);
        writer.Write(texture.Name);
        writer.Write(texture.m_pages.Length);
        foreach (var page in texture.m_pages)
        {
            writer.Write(page.Scale);
            writer.Write(page.Width);
            writer.Write(page.Height);
            writer.Write(page.Length);
        }
        to.Write((int)head.Length);
        to.Write(head.ToArray());
        foreach (var page in texture.m_pages) to.Write(page.Packed);
    }

    /// <summary>Only the page that is needed is read; the others stay in the file.</summary>
    internal static ScreenTexture Read(AssetFile file)
    {
        Span<byte> length = stackalloc byte[sizeof(int)];
        file.Read(length, 0);
        var head = new byte[BitConverter.ToInt32(length)];
        file.Read(head, length.Length);
        using var from = new BinaryReader(new MemoryStream(head));
        string name = from.ReadString();
        var pages = new ScreenPage[from.ReadInt32()];
        long at = length.Length + head.Length;
        for (int i = 0; i < pages.Length; i++)
        {
            pages[i] = new(from.ReadSingle(), from.ReadInt32(), from.ReadInt32(), file, at, from.ReadInt32());
            at += pages[i].Length;
        }
        var texture = new ScreenTexture(pages) { Name = name };
        if (Gpu.Device.Draws) texture.UnpackAhead();
        return texture;
    }

    /// <summary>Unpacks the page for the current window on another thread. A texture that was loaded is usually drawn soon.</summary>
    void UnpackAhead()
    {
        int number = Fitting(Canvas.ScreenScale);
        m_ahead = (number, Beside.Start(() => Unpack(m_pages[number])));
    }
}

/// <summary>A texture painted at one scale. Its pixels stay compressed until it is shown.</summary>
public readonly struct ScreenPage
{
    readonly byte[]? m_packed;
    readonly AssetFile? m_file;
    readonly long m_at;

    ScreenPage(float scale, int width, int height, byte[] packed)
    {
        (Scale, Width, Height) = (scale, width, height);
        (m_packed, Length) = (packed, packed.Length);
    }

    internal ScreenPage(float scale, int width, int height, AssetFile file, long at, int length)
    {
        (Scale, Width, Height) = (scale, width, height);
        (m_file, m_at, Length) = (file, at, length);
    }

    public float Scale { get; }
    public int Width { get; }
    public int Height { get; }

    internal int Length { get; }
    internal byte[] Packed
    {
        get
        {
            if (m_packed != null) return m_packed;
            var packed = new byte[Length];
            m_file?.Read(packed, m_at);
            return packed;
        }
    }

    public static ScreenPage Of(float scale, int width, int height, ReadOnlySpan<byte> pixels)
    {
        const int Quality = 5, Window = 22;
        var packed = new byte[BrotliEncoder.GetMaxCompressedLength(pixels.Length)];
        if (!BrotliEncoder.TryCompress(pixels, packed, out int length, Quality, Window))
            throw new InvalidOperationException("These pixels can't be packed.");
        return new(scale, width, height, packed[..length]);
    }
}
