using SkiaSharp;

namespace Engine;

/// <summary>
/// The fonts installed on Linux, where the drawing library can't list them itself. The folders are read when first needed.
/// </summary>
static class FontFiles
{
    static readonly Lazy<List<SKTypeface>> s_all = new(Read);

    public static SKTypeface? Find(string family, SKFontStyle style) =>
        Nearest(s_all.Value.Where(face => face.FamilyName.Equals(family, StringComparison.OrdinalIgnoreCase)), style);

    public static SKTypeface? With(int character, SKFontStyle style) => Nearest(s_all.Value.Where(face => Has(face, character)), style);

    static bool Has(SKTypeface face, int character)
    {
        using var font = new SKFont(face);
        return font.ContainsGlyph(character);
    }

    static SKTypeface? Nearest(IEnumerable<SKTypeface> faces, SKFontStyle style) => faces.MinBy(face =>
        Math.Abs(face.FontWeight - style.Weight) + Math.Abs(face.FontWidth - style.Width) * 100
        + (face.FontSlant == style.Slant ? 0 : 1000));

    static List<SKTypeface> Read()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string[] folders = ["/usr/share/fonts", "/usr/local/share/fonts", $"{home}/.local/share/fonts", $"{home}/.fonts"];
        var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        var files = folders.Where(Directory.Exists).SelectMany(folder => Directory.EnumerateFiles(folder, "*.?t?", options));
        return [.. files.Order(StringComparer.Ordinal).SelectMany(Faces)];
    }

    /// <summary>Font collections hold several fonts in one file.</summary>
    static IEnumerable<SKTypeface> Faces(string file)
    {
        if (Path.GetExtension(file).ToLowerInvariant() is not (".ttf" or ".otf" or ".ttc")) yield break;
        for (int i = 0; SKTypeface.FromFile(file, i) is { } face; i++)
        {
            yield return face;
            if (!file.EndsWith("c", StringComparison.OrdinalIgnoreCase)) yield break;
        }
    }
}
