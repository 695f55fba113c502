using SkiaSharp;

namespace Engine.Tests;

public class CanvasAssetTests
{
    [Fact]
    public void Sprites_and_fonts_are_the_same_after_reading_a_bundle()
    {
        using var app = new TestApp();
        var paper = new Texture(8, 4) { Name = "Paper" };
        paper.Pixels()[(1 * 8 + 5) * 4 + 3] = 255;
        paper.Apply();
        var font = LoadFont("Alegreya-ExtraBold");
        var writer = new BundleWriter();
        writer.Add("Paper", paper);
        writer.Add("Card", new Sprite { Texture = paper, Area = new(4, 0, 4, 4), Border = new(1, 2, 1, 1), PixelsPerUnit = 2 });
        writer.Add("Heading", font);
        string path = Path.Combine(app.Folder, "canvas.bundle");
        writer.Save(path);

        Sprite card = null!;
        async Task Load() => card = (await (await Bundle.Open(path))!.LoadAsync<Sprite>("Card"))!;
        App.Wait(Load());
        Assert.Equal(new(0.5f, 0, 1, 1), card.OuterUv);
        Assert.Equal(new(0.625f, 0.5f, 0.875f, 0.75f), card.InnerUv);
        Assert.Equal(1, card.AlphaAt(new(5.5f / 8, 1.5f / 4)));
        Assert.Equal(0, card.AlphaAt(new(0.1f, 0.3f)));

        var heading = Bundle.Get<Font>("Heading");
        Assert.Equal((font.Family, font.Weight), (heading.Family, heading.Weight));
        Assert.True(heading.TryGet('A', out var letter) && letter.Advance > 0.4f);
    }

    [Fact]
    public void Letters_keep_their_place_in_the_texture_and_have_kerning()
    {
        using var app = new TestApp();
        var font = LoadFont("Alegreya-ExtraBold");
        Assert.True(font.TryGet('g', out var first));
        for (int letter = 33; letter < 0x500; letter++) font.TryGet(letter, out _);
        Assert.True(font.TryGet('g', out var again));
        Assert.Equal(first, again);
        Assert.False(font.TryGet(0x4E00, out _));
        Assert.True(font.Kerning('A', 'V') < -0.01f);

        // The digits of this font have different heights: 3 would reach below the line, and 6 above the others.
        float Foot(char figure) => font.TryGet(figure, out var glyph) ? glyph.Box.Y + font.Spread : 99;
        foreach (char figure in "0123456789") Assert.Equal(0, Foot(figure), 0.03f);
    }

    [Fact]
    public void Overlapping_strokes_leave_no_line_inside_a_letter()
    {
        using var cross = SKPath.ParseSvgPathData("M0 -40 H60 V-20 H0 Z M20 -60 H40 V0 H20 Z");
        var field = LetterField.Of(cross, 10);
        byte At(int x, int y) => field.Pixels[(y - field.Bottom) * field.Width + x - field.Left];
        Assert.InRange(At(20, 30), 245, 255);
        Assert.InRange(At(5, 20), 126, 140);
        Assert.Equal(0, At(8, 50));
    }

    static Font LoadFont(string name)
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder!.FullName, "AshgroveDale.slnx"))) folder = folder.Parent;
        return Font.Load(File.ReadAllBytes(Path.Combine(folder.FullName, "content", "fonts", $"{name}.ttf")));
    }
}
