using static AudioManager.MusicTypes;

public class RidingSoundTests
{
    [Fact]
    public void The_top_of_the_music_stack_is_played_and_races_remove_their_music()
    {
        using var app = new TestApp();
        var audio = new AudioManager();
        Scenes.Kept.Add(new SceneObject("Audio") { audio });
        audio.PushMusic(MainHub);
        Assert.Equal(Silent, audio.CurrentMusic);
        App.Wait(audio.Initialise());
        Assert.Equal(MainHub, audio.CurrentMusic);
        foreach (var music in (AudioManager.MusicTypes[])[BarrelRacing, Conversations, BarrelRacing]) audio.PushMusic(music);
        audio.LeaveRace();
        Assert.Equal([MainHub, Conversations], audio.MusicStack);
        audio.PopMusic(Conversations, false);
        Assert.Equal(BarrelRacing, audio.CurrentMusic);
        audio.PopMusic(MainHub, true);
        Assert.Equal(Silent, audio.CurrentMusic);
    }

    [Fact]
    public void Each_ride_begins_with_the_next_piece_but_the_map_interrupts_none()
    {
        using var app = new TestApp();
        var music = new SoundEvent();
        string[] pieces = ["OpenGate", "WalkOn", "LarkWeather"];
        foreach (var (i, piece) in pieces.Index())
        {
            float[] steady = [.. Enumerable.Repeat(0.1f * (i + 1), 480)];
            music.Voices.Add(new() { Waves = [new(steady)], Loops = true, When = ("RidePiece", [piece]) });
        }
        Sound.New(music)!.Play();
        float level = 0;
        Audio.Listener = block => level = block[^1];
        var ride = new RideMusic();
        int Return(int secondsAway)
        {
            App.Frame(secondsAway * 60);
            for (int i = 0; i < 30; i++)
            {
                ride.Update();
                App.Frame();
            }
            // A sound from the middle has 0.7 times its volume on each side.
            return (int)MathF.Round(level / 0.7f * 10) - 1;
        }
        // The first piece depends on the day.
        int first = Return(0);
        Assert.Equal((first + 1) % 3, Return(40));
        Assert.Equal((first + 1) % 3, Return(10));
        ride = new();
        Assert.Equal((first + 2) % 3, Return(0));
        Assert.Equal(first, Return(40));
    }

    [Theory]
    [InlineData(6, 5, "013334")]
    [InlineData(4, 4, "0123")]
    public void The_last_event_has_the_highest_tone(int total, int tones, string heard)
    {
        var rising = new RisingTones(total, tones);
        string all = "";
        for (int i = 0; i < total; i++) all += rising.Next();
        Assert.Equal(heard, all);
        rising.Restart();
        Assert.Equal(0, rising.Next());
    }

    [Fact]
    public void The_sound_of_a_film_has_no_gaps_and_a_short_delay()
    {
        using var app = new TestApp();
        const int Rate = 48000;
        float[] ramp = [.. Enumerable.Range(0, Rate).Select(i => (float)(i + 1) / Rate)];
        var film = new VideoPlayer { Soundtrack = ramp, ChannelCount = 1 };
        var sound = new VideoAudioStreamPlayback();
        Scenes.Kept.Add(new("Film") { film, sound });
        var heard = new List<float>();
        Audio.Listener = block => heard.AddRange(block.Where((_, i) => i % 2 == 0));
        App.Frame();
        heard.Clear();
        sound.Play();
        App.Frame(50, 1 / 60.0);
        int first = heard.FindIndex(sample => sample > 0.02f);
        Assert.InRange(first, Rate / 20, Rate / 4);
        // The volume rises steadily, together with the film.
        for (int i = first + 1; i < heard.Count; i++) Assert.True(heard[i] >= heard[i - 1] - 0.001f, $"{i}: {heard[i - 1]} {heard[i]}");
        Assert.InRange(heard[^1], 0.3f, 0.9f);
    }

    [Fact]
    public void The_delay_of_a_films_sound_follows_from_the_smallest_block()
    {
        using var app = new TestApp();
        var film = new VideoPlayer { Soundtrack = [], ChannelCount = 1 };
        var sound = new VideoAudioStreamPlayback();
        Scenes.Kept.Add(new("Film") { film, sound });
        App.Frame();
        sound.Play();
        Assert.Equal(4000, LatencyAfter(4000));
        Assert.Equal(2400, LatencyAfter(1000));

        int LatencyAfter(int frames)
        {
            film.AudioTrack.SampleFramesAvailable = null;
            film.AudioTrack.QueueSampleFrames(new float[frames]);
            sound.OnSampleFramesAvailable(frames);
            return sound.AdjustedLatencySamples;
        }
    }
}
