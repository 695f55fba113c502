using static AudioManager.MusicTypes;

public class RidingSoundTests
{
    [Fact]
    public void The_music_on_top_is_heard_and_races_take_theirs_along()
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

    [Theory]
    [InlineData(6, 5, "013334")]
    [InlineData(4, 4, "0123")]
    public void Tones_rise_to_the_last(int total, int tones, string heard)
    {
        var rising = new RisingTones(total, tones);
        string all = "";
        for (int i = 0; i < total; i++) all += rising.Next();
        Assert.Equal(heard, all);
        rising.Restart();
        Assert.Equal(0, rising.Next());
    }
}
