using System.Reflection;

/// <summary>The real game for a player in mid-summer, made by every feature's share. A folder that has one goes on with it.</summary>
static class PracticeGame
{
    public const string SceneName = "Practice";

    [Scene(SceneName)]
    static async Task Build(Scene scene)
    {
        await PreparedGame.Make(AddShares);
        await Scenes.Load("Start");
    }

    public static void AddShares(GameState game)
    {
        foreach (var share in Shares()) share(game);
    }

    /// <summary>By order, then by name, so that the same game comes out each time.</summary>
    static IEnumerable<Action<GameState>> Shares() =>
        from type in typeof(PracticeGame).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        let mark = method.GetCustomAttribute<PracticeAttribute>()
        where mark != null
        orderby mark.Order, $"{type.FullName}.{method.Name}"
        select method.CreateDelegate<Action<GameState>>();
}
