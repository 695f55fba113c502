using HarfBuzzSharp;
using Quorvik.UI;

namespace Quorvik.Tests.Text;

public class ShapingTests
{
    const int Size = 100;
    /// <summary>Allows for letters that are rounded to pixels, and for the vowel am, which the game draws in one piece.</summary>
    const float Tolerance = 5;
    const string Thai = "น้ำ ทำ คำ ป่า ฝั่ง ฟ้า ปี ปี่ ที่ ผู้ ญู ฎุ";
    const string Arabic = "شيء ملء دفء أهلًا الأسبوع الإبل الآن تُعلَّق يُجرَّب مارًّا";

    /// <summary>The game only kerns European letters.</summary>
    static readonly Feature s_noKerning = new(new('k', 'e', 'r', 'n'), 0);

    /// <summary>The game places single letters and marks. The result must be the same as if the font shapes the whole word.</summary>
    [Theory]
    [InlineData("NotoSansThai-Regular", Thai), InlineData("NotoSerifThaiExtraBold-Regular", Thai)]
    [InlineData("NotoSansArabic-Regular", Arabic), InlineData("NotoNaskhArabicBold-Regular", Arabic)]
    public void Letters_and_marks_are_where_their_font_wants_them(string font, string words)
    {
        using var screen = new TextScreen();
        var face = TextScreen.Load(font);
        using var blob = Blob.FromFile(TextScreen.PathOf(font));
        using var file = new Face(blob, 0);
        using var shaper = new HarfBuzzSharp.Font(file);
        shaper.SetFunctionsOpenType();
        foreach (string word in words.Split(' '))
        {
            List<Rect> drawn = Drawn(screen, face, word), shaped = Shaped(shaper, word);
            bool isSame = drawn.Count == shaped.Count && drawn.Zip(shaped).All(pair => AreClose(pair.First, pair.Second));
            Assert.True(isSame, $"{word}\n{string.Join('\n', drawn)}\n\n{string.Join('\n', shaped)}");
        }
    }

    static bool AreClose(Rect a, Rect b) => Vector2.Distance(a.Min, b.Min) < Tolerance && Vector2.Distance(a.Max, b.Max) < Tolerance;

    static List<Rect> Drawn(TextScreen screen, Engine.Font face, string word)
    {
        var label = new SmartTextPro { Text = word, FontSize = Size, Font = new(() => face), BidiSetting = BidiSetting.DetectFromText };
        var hook = new LetterPlaces();
        screen.Root.Add(new Box("Word", Pin.At(Align.Centre, 1000, 300)) { label, hook });
        App.Frame();
        return FromFirst(hook.Places.Select(place => place.Grown(-face.Spread * Size)));
    }

    /// <summary>The places of the letters in the order of the text. Letters that the font joins to one glyph count as one.</summary>
    static List<Rect> Shaped(HarfBuzzSharp.Font font, string word)
    {
        using var buffer = new HarfBuzzSharp.Buffer { ClusterLevel = ClusterLevel.Characters };
        buffer.ContentType = HarfBuzzSharp.ContentType.Unicode;
        // The game always draws a lam and an alef as one letter, but some fonts have two glyphs for them.
        int lam = -1;
        for (int i = 0; i < word.Length; i++)
        {
            buffer.Add(word[i], lam >= 0 && word[i] == '\u0627' ? lam : i);
            if (word[i] is < '\u064B' or > '\u0652') lam = word[i] == '\u0644' ? i : -1;
        }
        buffer.GuessSegmentProperties();
        font.Shape(buffer, s_noKerning);
        var places = new SortedDictionary<uint, Rect>();
        int pen = 0;
        foreach (var (glyph, at) in buffer.GlyphInfos.Zip(buffer.GlyphPositions))
        {
            font.TryGetGlyphExtents(glyph.Codepoint, out var ink);
            var corner = new Vector2(pen + at.XOffset + ink.XBearing, at.YOffset + ink.YBearing);
            var place = Rect.Between(corner + new Vector2(0, ink.Height), corner + new Vector2(ink.Width, 0));
            pen += at.XAdvance;
            if (places.TryGetValue(glyph.Cluster, out var other))
                place = Rect.Between(Vector2.Min(place.Min, other.Min), Vector2.Max(place.Max, other.Max));
            places[glyph.Cluster] = place;
        }
        const float Scale = Size / 1000f;
        return FromFirst(places.Values.Select(place => Rect.Between(place.Min * Scale, place.Max * Scale)));
    }

    static List<Rect> FromFirst(IEnumerable<Rect> places) =>
        [.. places.Select(place => Rect.Between(place.Min - places.First().Min, place.Max - places.First().Min))];

    sealed class LetterPlaces : Component, IMeshHook
    {
        public List<Rect> Places { get; } = [];

        void IMeshHook.Change(UiMesh mesh)
        {
            Places.Clear();
            for (int i = 0; i < mesh.Vertices.Length; i += 4)
                Places.Add(Rect.Between(mesh.Vertices[i].Position.AsVector2(), mesh.Vertices[i + 2].Position.AsVector2()));
        }
    }
}
