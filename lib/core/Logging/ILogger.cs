namespace Quorvik.Core.Logging;

/// <summary>Receives the messages of a category.</summary>
public interface ILogger
{
    /// <summary>Can be called again to change the settings.</summary>
    void Initialize(ILogConfig config);
    bool CanLog(LogLevel level);
    void Log(LogLevel level, object? context, string message, ReadOnlySpan<object?> arguments);
}

/// <summary>The settings of a logger.</summary>
public interface ILogConfig
{
    string CategoryName { get; }
    LogLevel EnabledLogLevels { get; }
    /// <summary>True for defaults set by code, which never replace explicit settings.</summary>
    bool PlaceHolder { get; }
    ILogConfig Clone();
}

/// <summary>A logger with settings of one type.</summary>
public abstract class TLogger<T> : ILogger where T : class, ILogConfig
{
    protected T Config { get; private set; } = null!;

    public bool CanLog(LogLevel level) => (level & Config.EnabledLogLevels) != 0;
    public virtual void Initialize(ILogConfig config) => Config = (T)config;
    public abstract void Log(LogLevel level, object? context, string message, ReadOnlySpan<object?> arguments);
}

/// <summary>Ignores all messages.</summary>
public sealed class EmptyLogger : ILogger
{
    public bool CanLog(LogLevel level) => false;
    public void Initialize(ILogConfig config) { }
    public void Log(LogLevel level, object? context, string message, ReadOnlySpan<object?> arguments) { }
}
