using Quorvik.Core.Logging;

namespace Quorvik.Analytics;

/// <summary>An event with its parameters. The parameters keep their types: numbers are sent as numbers.</summary>
public sealed class AnalyticEvent(string name, bool includeCommonSegmentation)
{
    public string Name { get; set; } = name;
    /// <summary>In the order in which they were added.</summary>
    public Dictionary<string, object> Attributes { get; } = [];
    /// <summary>
    /// True adds common data about the player and the session (see ICommonSegmentationProvider) before the event is sent.
    /// </summary>
    public bool IncludeCommonSegmentation { get; set; } = includeCommonSegmentation;

    /// <summary>Logs an error for an empty text and leaves the parameter out.</summary>
    public AnalyticEvent AddString(string name, string? value) => AddText(name, value, "{0} value was null - Ignoring");
    public AnalyticEvent AddInt(string name, int value) => Set(name, value);
    public AnalyticEvent AddFloat(string name, float value) => Set(name, value);
    public AnalyticEvent AddDouble(string name, double value) => Set(name, value);

    public AnalyticEvent Add<T>(string name, T value) =>
        typeof(T) == typeof(string) ? AddText(name, value as string, "{0} value was null") : Set(name, value!);

    AnalyticEvent AddText(string name, string? value, string complaint)
    {
        if (!string.IsNullOrEmpty(value)) return Set(name, value);
        Log.Error(LogID.ANALYTICS, complaint, name);
        return this;
    }

    AnalyticEvent Set(string name, object value)
    {
        Attributes[name] = value;
        return this;
    }
}
