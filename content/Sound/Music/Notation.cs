using System.Text.RegularExpressions;

namespace Content.Sounds;

/// <summary>
/// Reads music from text. "F#5q. E5e A4h" is a dotted quarter, an eighth and a half; "-q" is a rest; bars are separated by "|". Chords
/// share their bar equally: "G A | D/F#".
/// </summary>
static partial class Notation
{
    const string Letters = "C D EF G A B";

    public static List<Tone> Melody(string text, double bar)
    {
        var tones = new List<Tone>();
        double start = 0;
        foreach (string part in text.Split('|'))
        {
            double beat = start;
            foreach (Match word in Word().Matches(part))
            {
                double length = word.Groups[4].Value switch { "w" => 4, "h" => 2, "q" => 1, "e" => 0.5, _ => 0.25 };
                if (word.Groups[5].Length > 0) length *= 1.5;
                if (word.Groups[1].Value != "-")
                    tones.Add(new(beat, length, Class(word.Groups[1].Value + word.Groups[2].Value)
                        + 12 * (int.Parse(word.Groups[3].Value) + 1)));
                beat += length;
            }
            if (Math.Abs(beat - start - bar) > 1e-9) throw new FormatException($"The notes don't fill this bar: {part}");
            start += bar;
        }
        return tones;
    }

    public static List<Chord> Chords(string text, double bar) => [.. text.Split('|').SelectMany((part, index) =>
    {
        var names = part.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return names.Select((name, i) => Chord.Of(name, index * bar + i * bar / names.Length, bar / names.Length));
    })];

    /// <summary>Returns the number of a note within the octave: C is 0, C# is 1, up to 11 for B.</summary>
    public static int Class(string name) => (Letters.IndexOf(name[0]) + (name.EndsWith('#') ? 1 : 0)) % 12;

    [GeneratedRegex(@"([A-G-])(#?)(\d?)([whqes])(\.?)")]
    private static partial Regex Word();
}
