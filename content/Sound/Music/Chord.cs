namespace Content.Sounds;

/// <summary>A chord of the accompaniment, such as "Am" or "G/B". Tones and Bass are pitches from 0 (C) to 11; times are in beats.</summary>
sealed record Chord(string Name, double Beat, double Length, int[] Tones, int Bass)
{
    public static Chord Of(string name, double beat, double length)
    {
        string[] parts = name.Split('/');
        int letters = parts[0].Length > 1 && parts[0][1] == '#' ? 2 : 1, root = Notation.Class(parts[0][..letters]);
        int[] steps = parts[0][letters..] switch
        {
            "" => [0, 4, 7],
            "m" => [0, 3, 7],
            "7" => [0, 4, 7, 10],
            "sus4" => [0, 5, 7],
            _ => throw new FormatException($"Unknown chord: {name}"),
        };
        return new(name, beat, length, [.. steps.Select(step => (root + step) % 12)], parts.Length > 1 ? Notation.Class(parts[1]) : root);
    }

    public bool Has(int pitch) => Tones.Contains(pitch % 12);
}
