using Quorvik.Core;

public class ConfigTests
{
    /// <summary>Tests, builds and the player's settings can replace the configuration that the game has set.</summary>
    [Fact]
    public void New_settings_take_the_place_of_those_of_their_kind()
    {
        using var app = new TestApp();
        var config = ConfigManager.Instance;
        config.Clear();
        config.SetConfig(new Sounds());
        config.SetConfig(new OwnLight());
        config.SetConfig(new OwnSounds());
        Assert.IsType<OwnSounds>(config.GetConfig<Sounds>());
        Assert.NotNull(config.GetConfig<Light>());
        Assert.Equal(2, config.AllConfigs.Count);
    }

    class Sounds;
    sealed class OwnSounds : Sounds;
    class Light;
    sealed class OwnLight : Light;
}
