using static GameModeToggler.GameModeFlags;

public class LevelValueTests
{
    [Theory]
    [InlineData(12, 12, 15, 0.8f)]
    [InlineData(6, 12, 15, 0.4f)]
    [InlineData(20, 12, 15, 1)]
    // Without a sprint, the speed of the gallop is the maximum.
    [InlineData(20, 12, 12, 0.8f)]
    public void The_volume_of_the_wind_follows_the_speed(float speed, float gallop, float sprint, float expected) =>
        Assert.Equal(expected, GameplayAudioManager.Velocity(speed, gallop, sprint), 3);

    [Fact]
    public void Objects_are_only_active_in_their_game_modes()
    {
        var races = new GameModeToggler { ActiveInGameModes = GameModeToggler.GameModeFlags.TimeTrial | BarrelRacing };
        Assert.Equal([GameMode.TimeTrials, GameMode.BarrelRacing, GameMode.Any], Enum.GetValues<GameMode>().Where(races.IsActiveIn));
    }

    [Fact]
    public void A_zone_ID_combines_a_region_and_a_part_of_it() =>
        Assert.Equal((131075u, (ushort)3, (ushort)2),
            (ZoneId.Create(3, 2).ZoneMask, ZoneId.Create(3, 2).ParentZoneId, ZoneId.Create(3, 2).SubZoneId));
}
