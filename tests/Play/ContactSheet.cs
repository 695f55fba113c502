using SkiaSharp;

/// <summary>Combines all pictures of a journey into one, with their names.</summary>
static class ContactSheet
{
    const int Columns = 5, Width = 384, Line = 24, Gap = 8;

    public static void Write(string folder)
    {
        string[] files = [.. Directory.EnumerateFiles(folder, "*.png").Order()];
        if (files.Length < 2) return;
        using var first = SKBitmap.Decode(files[0]);
        int height = Width * first.Height / first.Width, rows = (files.Length + Columns - 1) / Columns;
        using var sheet = new SKBitmap(Columns * (Width + Gap) + Gap, rows * (height + Line + Gap) + Gap);
        using var canvas = new SKCanvas(sheet);
        using var font = new SKFont(Typeface(), Line * 0.7f);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.Clear(SKColors.Black);
        for (int i = 0; i < files.Length; i++)
        {
            float x = Gap + i % Columns * (Width + Gap), y = Gap + i / Columns * (height + Line + Gap);
            using var picture = SKImage.FromEncodedData(files[i]);
            float scale = Math.Min((float)Width / picture.Width, (float)height / picture.Height);
            canvas.DrawImage(picture, SKRect.Create(x, y, picture.Width * scale, picture.Height * scale),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            canvas.DrawText(Path.GetFileNameWithoutExtension(files[i]), x, y + height + Line * 0.75f, SKTextAlign.Left, font, ink);
        }
        using var file = File.Create(Path.Combine(folder, "all.png"));
        sheet.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    /// <summary>Uses a font of the game, because a computer without a desktop may have none.</summary>
    static SKTypeface Typeface() =>
        SKTypeface.FromFile(Path.Combine(Journey.Root, "content/fonts/Commissioner-Medium.ttf"));
}
