/// <summary>The results of the driver's command `trace` must not depend on the load of the computer.</summary>
public class SameWayTests
{
    static readonly string[] s_wildHorses =
        ["ride", "wait-for GameScreen", "place 128 -98 345", "key W down", "seconds 12", "key D down", "seconds 2"];
    static readonly string[] s_rivals =
        ["visit FlagChaseSelectScreen", "click \"Milk Run\"", "click Play", "wait-for GameScreen", "seconds 6", "key W down", "seconds 15"];

    [Fact]
    public async Task The_same_commands_give_the_same_ride_in_every_frame()
    {
        var rides = await Task.WhenAll(Enumerable.Range(0, 4).Select(static _ => Task.Run(() => Ride([.. s_wildHorses, .. s_rivals]))));
        foreach (string[] ride in rides)
            for (int i = 0; i < Math.Max(ride.Length, rides[0].Length); i++)
                Assert.Equal(rides[0].ElementAtOrDefault(i), ride.ElementAtOrDefault(i));
    }

    static string[] Ride(string[] commands)
    {
        string file = Path.GetTempFileName();
        try
        {
            using var game = new PlayedGame("--scene", "Practice", "--headless");
            game.Do($"trace {file}");
            game.WaitFor("MainHubScreen");
            foreach (string command in commands) game.Do(command);
            game.Do("trace off");
            game.Quit();
            return File.ReadAllLines(file);
        }
        finally { File.Delete(file); }
    }
}
