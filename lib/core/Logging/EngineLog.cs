namespace Quorvik.Core.Logging;

/// <summary>Creates log categories that write into the engine's journal.</summary>
public static class EngineLog
{
    public static int CreateCategory(string name) => Create(new(name, placeHolder: true));

    public static int CreateCategory(string name, Colour colour, LogLevel levels = LogLevel.NoVerbose) =>
        Create(new(name, true, levels, true, colour));

    public static int CreateCategory(string name, ColourEnum colour, LogLevel levels) => Create(new(name, true, levels, true, colour));

    static int Create(EngineLogConfig config) => Log.CreateOrGetCategoryWithLogger<EngineLogger>(config);
}
