namespace Content.Sounds.Tests;

/// <summary>Checks the loudness, frequencies and loops of all sounds.</summary>
public class SoundTests
{
    /// <summary>The loudness of background, strings and drums, and melody in LUFS.</summary>
    static readonly double[] s_levels = [-28.4, -26.4, -23.6];
    static readonly Lazy<Record> s_record = new(() => new(Pieces.Letter));

    [Fact]
    public void Every_sound_has_its_intended_brightness_and_neither_clips_nor_clicks()
    {
        var faults = Catalogue.Effects.Concat(Catalogue.Fanfares).AsParallel()
            .SelectMany(effect => Enumerable.Range(0, effect.Takes).Select(take => (effect, take)))
            .SelectMany(one => Faults(one.effect, one.take)).Order();
        Assert.Empty(faults);
    }

    static IEnumerable<string> Faults(Effect effect, int take)
    {
        var sound = effect.Render(take);
        string name = $"{effect.Name} {take + 1}";
        double loudness = Loudness.Momentary(sound), centre = Ear.Balance(sound);
        if (centre < effect.Centre.Low || centre > effect.Centre.High) yield return $"{name} balances at {centre:0} Hz";
        if (loudness - Loudness.Momentary(Ear.Laptop(sound)) is > 7 and var lost) yield return $"{name} loses {lost:0.0} LU on a laptop";
        // Very short peaks must not limit a sound so much that it is quieter than similar ones.
        if (loudness < effect.Loudness - 4) yield return $"{name} is {effect.Loudness - loudness:0.0} LU too quiet";
        if (sound.Max(MathF.Abs) > 0.9f) yield return $"{name} clips";
        if (effect.Loops && Ear.Seam(sound) > 1.5) yield return $"{name} clicks where it loops";
        if (!effect.Loops && MathF.Abs(sound[^1]) > 0.002f) yield return $"{name} breaks off";
    }

    /// <summary>Small loudspeakers start at about 200 Hz. Hooves must be louder than the music there as well.</summary>
    [Theory]
    [InlineData("grass")]
    [InlineData("dirt")]
    [InlineData("sand")]
    [InlineData("wood")]
    [InlineData("stone")]
    [InlineData("water")]
    public void Hooves_are_audible_on_small_loudspeakers_in_every_gait(string ground)
    {
        var hoof = Catalogue.Effects.Single(effect => effect.Name == "hoof " + ground);
        foreach (int[] gait in Enumerable.Range(0, hoof.Takes).Chunk(Catalogue.HoofTakes))
        {
            float[] steps = [.. gait.SelectMany(take => hoof.Render(take).Concat(new float[Tape.Samples(0.1)]))];
            Assert.InRange(Ear.ShareBelow(100, steps), 0, 0.25);
            Assert.InRange(Loudness.Integrated(steps) - Loudness.Integrated(Ear.Above(200, steps)), 0, 2.5);
        }
    }

    /// <summary>
    /// Uses the loudness of the player's horse in a gallop, far from the wild horse and beside it. With the other horse and the wind, all
    /// other sounds are then 4 to 6 dB louder than the music.
    /// </summary>
    [Fact]
    public void The_music_for_a_wild_horse_is_audible_over_the_hooves()
    {
        var records = Pieces.All.ToDictionary(piece => piece, _ => s_record.Value);
        var music = new MusicSounds(Silence(Catalogue.Fanfares), records).Events.First();
        var hooves = new HorseSounds(Silence(Catalogue.Effects)).Events.First(sound => sound.Name == GameSounds.Hoof);
        var hoof = Catalogue.Effects.Single(effect => effect.Name == "hoof grass");
        var stems = Band.Play(new(Pieces.Lantern));
        int seconds = 20, length = Tape.Samples(seconds);

        var gallop = new float[length];
        double step = Gain(hooves, ["Grass", "Gallop"], 0, ("Pace", 10), ("Fore", 0.5f), ("Befriending", 1)) * Math.Sqrt(0.5);
        for (int i = 0; i < 8 * (seconds - 1); i++)
            gallop.Lay(i / 8.0, hoof.Render(2 * Catalogue.HoofTakes + i % Catalogue.HoofTakes), step);
        double horse = Loudness.Integrated(gallop, gallop);

        foreach (float progress in (float[])[0, 2.5f, 5])
        {
            float[][] heard = [new float[length], new float[length]];
            for (int stem = 0; stem < stems.Length; stem++)
                for (int side = 0; side < heard.Length; side++)
                    heard[side].Lay(0, stems[stem][side][Tape.Samples(12)..], Gain(music, ["Befriending", "Befriending"], stem,
                        ("BefriendingProgress", progress)));
            Assert.InRange(Loudness.Integrated(heard) - horse, -2, 2);
        }
    }

    [Theory]
    [InlineData("Neutral")]
    [InlineData("Happy")]
    [InlineData("Mystery")]
    [InlineData("Conflict")]
    public void Conversations_are_equally_loud_in_every_mood(string mood)
    {
        var music = new MusicSounds(Silence(Catalogue.Fanfares), Pieces.All.ToDictionary(piece => piece, _ => s_record.Value))
            .Events.First();
        int stems = music.Voices.Count(voice => voice.AndWhen is [var (_, labels), ..] && labels.Contains(mood));
        double power = Enumerable.Range(0, stems).Sum(stem =>
            Math.Pow(Gain(music, ["Conversations", mood], stem), 2) * Math.Pow(10, s_levels[stem] / 10));
        Assert.InRange(10 * Math.Log10(power), -28.5, -26.5);
    }

    /// <summary>Returns the volume of a voice: that with these labels, at this index among them.</summary>
    static double Gain(SoundEvent sound, string[] labels, int place, params (NameId Name, float Number)[] values)
    {
        var voice = sound.Voices.Where(voice => voice.When?.Labels.Contains(labels[0]) == true
            && voice.AndWhen is [var (_, also), ..] && also.Contains(labels[1])).ElementAt(place);
        return voice.Follows.Aggregate((voice.Volume.Min + voice.Volume.Max) / 2.0, (gain, follow) =>
            gain * follow.Volume.At(values.FirstOrDefault(value => value.Name == follow.Name).Number));
    }

    [Fact]
    public void Scores_have_no_errors_of_harmony() => Assert.Empty(Pieces.All.SelectMany(piece => Critic.Review(new(piece))));

    [Fact]
    public void Every_piece_is_balanced_begins_its_melody_soon_and_loops_without_a_click()
    {
        var faults = Pieces.All.AsParallel().SelectMany(piece => Faults(new(piece), Band.Play(new(piece)))).Order();
        Assert.Empty(faults);
    }

    /// <summary>The peaks stay low enough for the sound of hooves.</summary>
    static IEnumerable<string> Faults(Score score, float[][][] stems)
    {
        foreach (var (stem, sides) in stems.Index())
        {
            string name = $"{score.Piece.Name}, {(Stem)stem}";
            double loudness = Loudness.Integrated(sides);
            if (Math.Abs(loudness - s_levels[stem]) > 1.2) yield return $"{name} has {loudness:0.0} LUFS";
            if (sides.Max(side => side.Max(MathF.Abs)) > 0.401f) yield return $"{name} has loud peaks";
            if (sides.Any(side => Ear.Seam(side) > 1.5)) yield return $"{name} clicks where it loops";
            if (sides[0].Length != stems[0][0].Length) yield return $"{name} runs away from the others";
        }
        // The melody must start within eleven seconds, even if the previous piece first ends its bar. Films may take longer.
        double first = score.Time(score.Melody[0].Beat) - score.Phrasing.Starts[0];
        if (first > 7.5 && score.Piece != Pieces.Letter) yield return $"{score.Piece.Name} has no tune for {first:0.0} s";
    }

    /// <summary>If a screen asked for music that no voice has, the previous music would continue.</summary>
    [Fact]
    public void Every_music_and_ambience_that_screens_request_exists()
    {
        var music = new MusicSounds(Silence(Catalogue.Fanfares), Pieces.All.ToDictionary(piece => piece, _ => s_record.Value))
            .Events.First();
        var ambience = new DaleSounds(Silence(Catalogue.Effects)).Events.First();
        Assert.Empty(Enum.GetNames<AudioManager.MusicTypes>().Except(["None"]).Except(Labels(music, "MusicSystem")));
        Assert.Empty(Enum.GetNames<AudioManager.AmbienceTypes>().Except(["None"]).Except(Labels(ambience, "AmbienceSystem")));
    }

    /// <summary>A name that the game uses but that isn't baked would be silent.</summary>
    [Fact]
    public void Every_sound_that_the_game_names_exists()
    {
        var silence = Silence(Catalogue.Effects);
        var baked = ((ASoundBook[])[new HorseSounds(silence), new DaleSounds(silence), new PlaySounds(silence)])
            .SelectMany(book => book.Events).Select(sound => sound.Name).ToHashSet();
        string[] rows = [GameSounds.RingTone, GameSounds.PickupTone, UiSounds.Star];
        string[] inMusic = [GameSounds.ClipMusic, GameSounds.LetterMusic];
        var asked = new[] { typeof(GameSounds), typeof(UiSounds) }.SelectMany(type => type.GetFields())
            .SelectMany(field => field.GetValue(null) is string name ? [name] : (IEnumerable<string>)field.GetValue(null)!);
        Assert.Empty(asked.Select(name => rows.Contains(name) ? name + "0" : name).Except(inMusic).Except(baked));
    }

    static Shelf Silence(IEnumerable<Effect> effects) => new(effects.Select(effect =>
        effect with { Make = (_, _) => [.. Enumerable.Repeat(0.1f, 480)] }));

    static IEnumerable<string> Labels(SoundEvent sound, NameId name) =>
        sound.Voices.Where(voice => voice.When?.Name == name).SelectMany(voice => voice.When!.Value.Labels);
}
