using static GameModeToggler.GameModeFlags;

public class LevelValueTests
{
    [Theory]
    [InlineData(12, 12, 15, 0.8f)]
    [InlineData(6, 12, 15, 0.4f)]
    [InlineData(20, 12, 15, 1)]
    // Without a sprint, the speed of the gallop is the maximum.
    [InlineData(20, 12, 12, 0.8f)]
    public void The_wind_follows_the_speed(float speed, float gallop, float sprint, float expected) =>
        Assert.Equal(expected, GameplayAudioManager.Velocity(speed, gallop, sprint), 3);

    [Fact]
    public void Things_are_there_in_their_kinds_of_ride_only()
    {
        var races = new GameModeToggler { ActiveInGameModes = GameModeToggler.GameModeFlags.TimeTrial | BarrelRacing };
        Assert.Equal([GameMode.TimeTrials, GameMode.BarrelRacing, GameMode.Any], Enum.GetValues<GameMode>().Where(races.IsActiveIn));
    }

    [Fact]
    public void A_zone_is_a_location_and_a_part_of_it() =>
        Assert.Equal((131075u, (ushort)3, (ushort)2),
            (ZoneId.Create(3, 2).ZoneMask, ZoneId.Create(3, 2).ParentZoneId, ZoneId.Create(3, 2).SubZoneId));
}
