using Quorvik.Core.Logging;

public class LogTests
{
    [Fact]
    public void Lines_begin_with_their_category_and_format_errors_are_tolerated()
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
    public void Log_settings_override_defaults_whichever_is_applied_first(bool settingsFirst)
    {
        string name = $"Order {settingsFirst}";
        var settings = new EngineLogConfig(name, enabledLogLevels: LogLevel.All);
        int id = settingsFirst ? Log.CreateOrGetCategoryWithLogger<EngineLogger>(settings) : EngineLog.CreateCategory(name);
        Assert.Equal(id, settingsFirst ? EngineLog.CreateCategory(name) : Log.CreateOrGetCategoryWithLogger<EngineLogger>(settings));
        Assert.True(Log.CanLog(LogLevel.Verbose, id));
    }
}
