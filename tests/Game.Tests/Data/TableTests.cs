public class TableTests
{
    static readonly string s_folder = Path.Combine(Root(), "content", "tables");

    [Fact]
    public void Every_table_of_the_game_has_a_file_that_fits()
    {
        var wanted = typeof(ABalancingDataTable).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(ABalancingDataTable)) && !type.IsAbstract);
        string[] missing = [.. from type in wanted where !File.Exists(Path.Combine(s_folder, type.Name + ".json")) select type.Name];
        Assert.Empty(missing);
    }

    static string Root()
    {
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(root.FullName, "AshgroveDale.slnx"))) root = root.Parent!;
        return root.FullName;
    }
}
