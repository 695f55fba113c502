using Quorvik.Core;

public class ConfigTests
{
    /// <summary>Tests, builds and the player's settings can replace the configuration that the game has set.</summary>
    [Fact]
    public void A_new_configuration_replaces_the_one_of_its_type()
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
