namespace Game;

/// <summary>A few sounds made on the spot, to try the mixer with.</summary>
static class Tones
{
    const int Rate = 48000;

    /// <summary>Hooves on grass and on wood, louder with speed.</summary>
    public static readonly SoundEvent Hoof = new()
    {
        Name = "Hoof", Group = "SFX/Gameplay", Near = 8, Far = 60, Most = 24,
        Voices =
        {
            new()
            {
                Waves = [Knock(85, 1), Knock(92, 2), Knock(78, 3)], Pitch = new(0.92f, 1.08f),
                When = ("Ground", ["Grass"]), Follows = [("Speed", new((0, 0.4f), (10, 1f)), null)],
            },
            new()
            {
                Waves = [Knock(240, 4), Knock(225, 5)], Pitch = new(0.95f, 1.05f), When = ("Ground", ["Wood"]),
                Follows = [("Speed", new((0, 0.4f), (10, 1f)), null)],
            },
        },
    };

    public static readonly SoundEvent Bell = new()
    {
        Name = "Bell", Group = "UI", Voices = { new() { Waves = [Ring(1.5f, 784, 1568, 2349)] } },
    };

    /// <summary>Two pieces in two-second bars; the label chooses.</summary>
    public static readonly SoundEvent Music = new()
    {
        Name = "Music", Group = "Music",
        Voices =
        {
            new()
            {
                Waves = [Tune(392, 494, 587, 494)], Loops = true, Bar = 2, FadeIn = 0.2f, FadeOut = 1, When = ("MusicSystem", ["Valley"]),
            },
            new()
            {
                Waves = [Tune(330, 392, 494, 659)], Loops = true, Bar = 2, FadeIn = 0.2f, FadeOut = 1, When = ("MusicSystem", ["Race"]),
            },
        },
    };

    static Wave Knock(float hertz, int seed)
    {
        var chance = new Random(seed);
        float dull = 0;
        return Make(0.16f, time =>
        {
            dull += 0.12f * (chance.NextSingle() * 2 - 1 - dull);
            return MathF.Min(time * 1000, 1)
                * (0.5f * MathF.Sin(MathF.Tau * hertz * time) * MathF.Exp(-time * 38) + 0.8f * dull * MathF.Exp(-time * 60));
        });
    }

    static Wave Ring(float seconds, params float[] tones) => Make(seconds, time =>
    {
        float sum = 0;
        for (int i = 0; i < tones.Length; i++) sum += MathF.Sin(MathF.Tau * tones[i] * time) * MathF.Exp(-time * (3 + 2 * i)) / (i + 2);
        return 0.3f * sum * MathF.Min(time * 500, 1) * MathF.Min((seconds - time) * 20, 1);
    });

    static Wave Tune(params float[] notes) => Make(2, time =>
    {
        float sum = 0;
        for (int i = 0; i < notes.Length; i++)
        {
            float since = (time - i * 0.5f + 2) % 2;
            sum += MathF.Sin(MathF.Tau * notes[i] * since) * MathF.Min(since * 200, 1) * MathF.Exp(-since * 2.5f)
                * MathF.Min((2 - since) * 50, 1);
        }
        return 0.1f * sum;
    });

    static Wave Make(float seconds, Func<float, float> at)
    {
        var samples = new float[(int)(seconds * Rate)];
        for (int i = 0; i < samples.Length; i++) samples[i] = at((float)i / Rate);
        return new(samples);
    }
}
