namespace Quorvik.Core.Logging;

/// <summary>The settings of a category that writes into the engine's journal.</summary>
public sealed class EngineLogConfig : ILogConfig
{
    static readonly Colour[] s_colours =
    [
        Colour.Black, new(0, 0, 1), new(0, 1, 1), new(0, 1, 0), new(0.5f, 0.5f, 0.5f), new(1, 0, 1), new(1, 0, 0), Colour.White,
        new(1, 0.92156863f, 0.015686275f),
    ];

    public EngineLogConfig(string categoryName = "", bool includeTimestamp = true, LogLevel enabledLogLevels = LogLevel.NoVerbose,
        bool placeHolder = false, Colour? colour = null)
    {
        CategoryName = categoryName;
        IncludeTimestamp = includeTimestamp;
        EnabledLogLevels = enabledLogLevels;
        PlaceHolder = placeHolder;
        RenderColor = colour ?? Colour.White;
    }

    public EngineLogConfig(string categoryName, bool includeTimestamp, LogLevel enabledLogLevels, bool placeHolder, ColourEnum colour)
        : this(categoryName, includeTimestamp, enabledLogLevels, placeHolder, s_colours[(int)colour]) { }

    public string CategoryName { get; init; }
    public bool IncludeTimestamp { get; init; }
    public LogLevel EnabledLogLevels { get; init; }
    public bool PlaceHolder { get; init; }
    public Colour RenderColor { get; init; }

    public ILogConfig Clone() => new EngineLogConfig(CategoryName, IncludeTimestamp, EnabledLogLevels, PlaceHolder, RenderColor);
}

/// <summary>The usual colours of categories.</summary>
public enum ColourEnum { Black, Blue, Cyan, Green, Grey, Magenta, Red, White, Yellow }
