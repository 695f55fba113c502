namespace Content.Valley;

/// <summary>Writes capital letters as painted brush strokes.</summary>
static class Lettering
{
    const float Wide = 0.155f, Apart = 0.24f, Brush = 0.14f;

    /// <summary>
    /// The strokes of each letter. Each pair of digits is a point, from 0 to 4 across and 0 to 6 up; a space begins a new stroke.
    /// </summary>
    static readonly Dictionary<char, string> s_strokes = new()
    {
        ['A'] = "002640 1232", ['B'] = "00063645443303 3342413000", ['C'] = "4536160501103041",
        ['D'] = "00062644422000", ['E'] = "46060040 0333",
        ['F'] = "460600 0333", ['G'] = "45361605011030414323", ['H'] = "0006 4046 0343", ['I'] = "0006",
        ['K'] = "0006 460340", ['L'] = "060040",
        ['M'] = "0006224640", ['N'] = "00064046", ['O'] = "100105163645413010", ['P'] = "00063645443303",
        ['Q'] = "100105163645413010 2240", ['R'] = "00063645443303 2340",
        ['S'] = "453616050442413010 1001", ['T'] = "0646 2620", ['U'] = "060110304146", ['V'] = "062046", ['W'] = "0610243046",
        ['Y'] = "062346 2320", ['Z'] = "06460040", ['.'] = "0001", [' '] = "", ['1'] = "052620", ['2'] = "05163645440040",
        ['3'] = "0646234241301001", ['4'] = "30360242", ['5'] = "460604344341301001", ['7'] = "064610", ['9'] = "4313040516364541301001",
    };

    /// <summary>Returns the width of a line of text.</summary>
    public static float Width(string text, float high) => (text.Sum(Advance) - Apart + Brush) * high;

    /// <summary>Writes a centred line of text on a surface that faces Z.</summary>
    public static void Write(this Model model, string text, Vector3 middle, float high, Vector3 tint)
    {
        float pen = -(text.Sum(Advance) - Apart) / 2;
        foreach (char letter in text)
        {
            foreach (string stroke in s_strokes[letter].Split(' '))
                for (int i = 0; i + 3 < stroke.Length; i += 2) model.Stroke(On(stroke, i), On(stroke, i + 2), high * Brush, tint);
            pen += Advance(letter);
        }

        // Seen from the front of the board, the positive X axis points to the left.
        Vector3 On(string stroke, int i) => middle + new Vector3(-pen - (stroke[i] - '0') * Wide, (stroke[i + 1] - '3') / 6f, 0) * high;
    }

    /// <summary>Draws a horseshoe with its open side up.</summary>
    public static void Horseshoe(this Model model, Vector3 middle, float high, Vector3 tint)
    {
        for (int i = 0; i < 8; i++) model.Stroke(On(i), On(i + 1), high * 0.2f, tint);

        Vector3 On(int step)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(135 + 270 * step / 8f));
            return middle + new Vector3(cos * 0.42f, sin * 0.52f, 0) * high;
        }
    }

    /// <summary>Draws a flat line on a surface that faces Z.</summary>
    public static void Stroke(this Model model, Vector3 from, Vector3 to, float wide, Vector3 tint)
    {
        Vector3 along = Vector3.Normalize(to - from) * wide / 2, across = new(-along.Y, along.X, 0);
        (from, to) = (from - along * 0.6f, to + along * 0.6f);
        model.Quad(from - across, to - across, to + across, from + across, Skin.Plain, tint);
    }

    static float Advance(char letter) => letter switch { 'I' or '.' => 0, ' ' => 1, '1' => 2, _ => 4 } * Wide + Apart;
}
