namespace Content.Sounds;

/// <summary>Measures perceived loudness: high frequencies count more, low ones less, and silence isn't counted.</summary>
static class Loudness
{
    /// <summary>The loudness of the loudest 400 ms; for short sounds.</summary>
    public static double Momentary(params float[][] channels) => Level(Blocks(channels).DefaultIfEmpty(0).Max());

    /// <summary>The average loudness without pauses; for music.</summary>
    public static double Integrated(params float[][] channels)
    {
        var heard = Blocks(channels).Where(power => Level(power) > -70).ToList();
        if (heard.Count == 0) return -70;
        double gate = Level(heard.Average()) - 10;
        return Level(heard.Where(power => Level(power) > gate).Average());
    }

    static double Level(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    static List<double> Blocks(float[][] channels)
    {
        int hop = Tape.Samples(0.1), length = channels[0].Length;
        var hops = new double[(length + hop - 1) / hop];
        foreach (var channel in channels)
        {
            // Two filters that approximate human hearing: a shelf of +4 dB above 1.5 kHz, and a high-pass filter.
            double a1 = 0, a2 = 0, b1 = 0, b2 = 0;
            for (int i = 0; i < length; i++)
            {
                double a = channel[i] + 1.69065929318241 * a1 - 0.73248077421585 * a2;
                double shelf = 1.53512485958697 * a - 2.69169618940638 * a1 + 1.19839281085285 * a2;
                (a1, a2) = (a, a1);
                double b = shelf + 1.99004745483398 * b1 - 0.99007225036621 * b2;
                double heard = b - 2 * b1 + b2;
                (b1, b2) = (b, b1);
                hops[i / hop] += heard * heard / (hop * 4);
            }
        }
        // Sounds that are shorter than a block are measured as part of one block.
        return [.. Enumerable.Range(0, Math.Max(1, hops.Length - 3)).Select(i => hops.Skip(i).Take(4).Sum())];
    }
}
