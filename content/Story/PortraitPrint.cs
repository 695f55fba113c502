using System.Globalization;

namespace Content;

/// <summary>Saves a layer of a portrait without its transparent border. The width of the border is part of the file name.</summary>
static class PortraitPrint
{
    const char Mark = '@';

    /// <param name="place">The position of the picture within the frame.</param>
    public static void Save(string path, Picture picture, RectInt place)
    {
        int left = picture.Width, right = 0, low = picture.Height, high = 0;
        for (int i = 0; i < picture.Pixels.Length; i++)
        {
            if (picture.Pixels[i].W * byte.MaxValue < 0.5f) continue;
            var (x, y) = (i % picture.Width, i / picture.Width);
            (left, right, low, high) = (Math.Min(left, x), Math.Max(right, x), Math.Min(low, y), Math.Max(high, y));
        }
        if (left > right) (left, right, low, high) = (1, 1, 1, 1);
        // Keeps one transparent pixel on each side for smooth edges.
        (left, right) = (Math.Max(left - 1, 0), Math.Min(right + 2, picture.Width));
        (low, high) = (Math.Max(low - 1, 0), Math.Min(high + 2, picture.Height));
        int[] border = [place.X + left, place.Y + low, PortraitFrame.Width - place.X - right, PortraitFrame.Height - place.Y - high];
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        picture.Cut(new(left, low, right - left, high - low)).SavePng($"{path}{Mark}{string.Join(',', border)}.png");
    }

    public static (string Sprite, Insets Border) Read(string print)
    {
        string[] parts = print.Split(Mark);
        int[] border = Array.ConvertAll(parts[1].Split(','), number => int.Parse(number, CultureInfo.InvariantCulture));
        return (parts[0], new(border[0], border[1], border[2], border[3]));
    }
}
