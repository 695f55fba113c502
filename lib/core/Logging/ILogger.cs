namespace Quorvik.Core.Logging;

/// <summary>Takes the messages of a category.</summary>
public interface ILogger
{
    /// <summary>Also changes a logger that is in use.</summary>
    void Initialize(ILogConfig config);
    bool CanLog(LogLevel level);
    void Log(LogLevel level, object? context, string message, ReadOnlySpan<object?> arguments);
}

/// <summary>How a logger behaves.</summary>
public interface ILogConfig
{
    string CategoryName { get; }
    LogLevel EnabledLogLevels { get; }
    /// <summary>Made by code as a default; never overrides what somebody has set.</summary>
    bool PlaceHolder { get; }
    ILogConfig Clone();
}

/// <summary>A logger that keeps settings of one type.</summary>
public abstract class TLogger<T> : ILogger where T : class, ILogConfig
{
    protected T Config { get; private set; } = null!;

    public bool CanLog(LogLevel level) => (level & Config.EnabledLogLevels) != 0;
    public virtual void Initialize(ILogConfig config) => Config = (T)config;
    public abstract void Log(LogLevel level, object? context, string message, ReadOnlySpan<object?> arguments);
}

/// <summary>Hears nothing.</summary>
public sealed class EmptyLogger : ILogger
{
    public bool CanLog(LogLevel level) => false;
    public void Initialize(ILogConfig config) { }
    public void Log(LogLevel level, object? context, string message, ReadOnlySpan<object?> arguments) { }
}
