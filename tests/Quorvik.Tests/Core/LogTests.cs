using Quorvik.Core.Logging;

public class LogTests
{
    [Fact]
    public void Lines_carry_their_category_and_slips_in_a_message_do_no_harm()
    {
        using var app = new TestApp();
        int id = Log.CreateOrGetCategoryWithLogger<EngineLogger>(new EngineLogConfig("Plain", includeTimestamp: false));
        Log.Info(id, "a lone { brace");
        Log.Info(id, "{0} of {1}", 2, "three");
        Log.Info(id, "{0} of {5", 2);
        Log.Verbose(id, "unheard");
        Log.Error(0, "to nobody");
        Assert.Equal(["[Plain] a lone { brace", "[Plain] 2 of three", "[Plain] {0} of {5"], app.Lines.Select(line => line.Text));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Settings_win_over_defaults_whichever_comes_first(bool settingsFirst)
    {
        string name = $"Order {settingsFirst}";
        var settings = new EngineLogConfig(name, enabledLogLevels: LogLevel.All);
        int id = settingsFirst ? Log.CreateOrGetCategoryWithLogger<EngineLogger>(settings) : EngineLog.CreateCategory(name);
        Assert.Equal(id, settingsFirst ? EngineLog.CreateCategory(name) : Log.CreateOrGetCategoryWithLogger<EngineLogger>(settings));
        Assert.True(Log.CanLog(LogLevel.Verbose, id));
    }
}
