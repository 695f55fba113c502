using System.Collections.Concurrent;

namespace Quorvik.Core.Logging;

/// <summary>Writes log messages by category. Messages are only formatted if a logger accepts them.</summary>
public static class Log
{
    // Other threads may write while categories are being created.
    static readonly ConcurrentDictionary<int, ILogger[]> s_loggers = [];
    static readonly Dictionary<string, int> s_registeredCategoryIDs = [];
    static readonly ILogger[] s_noLoggers = [new EmptyLogger()];
    static int s_currentId;

    public static void Verbose(int category, string message, params ReadOnlySpan<object?> arguments) =>
        TryLog(LogLevel.Verbose, category, null, message, arguments);

    public static void Info(int category, string message, params ReadOnlySpan<object?> arguments) =>
        TryLog(LogLevel.Info, category, null, message, arguments);

    public static void Info(int category, SceneObject? context, string message, params ReadOnlySpan<object?> arguments) =>
        TryLog(LogLevel.Info, category, context, message, arguments);

    public static void Warning(int category, string message, params ReadOnlySpan<object?> arguments) =>
        TryLog(LogLevel.Warning, category, null, message, arguments);

    public static void Warning(int category, SceneObject? context, string message, params ReadOnlySpan<object?> arguments) =>
        TryLog(LogLevel.Warning, category, context, message, arguments);

    public static void Error(int category, string message, params ReadOnlySpan<object?> arguments) =>
        TryLog(LogLevel.Error, category, null, message, arguments);

    public static void Error(int category, SceneObject? context, string message, params ReadOnlySpan<object?> arguments) =>
        TryLog(LogLevel.Error, category, context, message, arguments);

    public static void Exception(int category, string message, params ReadOnlySpan<object?> arguments) =>
        TryLog(LogLevel.Exception, category, null, message, arguments);

    /// <summary>Call it before building an expensive message.</summary>
    public static bool CanLog(LogLevel level, int category)
    {
        foreach (var logger in LoggersOf(category))
            if (logger.CanLog(level)) return true;
        return false;
    }

    /// <summary>Returns -1 if the name is in use.</summary>
    public static int CreateCategoryId(string categoryName)
    {
        if (!s_registeredCategoryIDs.TryAdd(categoryName, s_currentId + 1)) return -1;
        return ++s_currentId;
    }

    /// <summary>Returns -1 if there is no such category.</summary>
    public static int GetCategoryId(string categoryName) => s_registeredCategoryIDs.GetValueOrDefault(categoryName, -1);

    /// <summary>
    /// Creates the category if necessary. Default settings never replace explicit ones, whatever the order of the calls.
    /// </summary>
    public static int CreateOrGetCategoryWithLogger<T>(ILogConfig config) where T : ILogger, new()
    {
        lock (s_registeredCategoryIDs)
        {
            int id = CreateCategoryId(config.CategoryName);
            if (id < 0) id = GetCategoryId(config.CategoryName);
            if (Array.Find(LoggersOf(id), one => one.GetType() == typeof(T)) is not { } logger) AddLogger(new T(), config, id);
            else if (!config.PlaceHolder) logger.Initialize(config);
            return id;
        }
    }

    public static void AddLogger<T>(T logger, ILogConfig config, int id) where T : ILogger
    {
        logger.Initialize(config);
        s_loggers[id] = [.. s_loggers.GetValueOrDefault(id, []), logger];
    }

    public static bool LoggerOfTypeExistsAtCategory(int category, Type loggerType) =>
        Array.Exists(LoggersOf(category), logger => logger.GetType() == loggerType);

    static void TryLog(LogLevel level, int category, object? context, string message, ReadOnlySpan<object?> arguments)
    {
        foreach (var logger in LoggersOf(category))
            if (logger.CanLog(level)) logger.Log(level, context, message, arguments);
    }

    static ILogger[] LoggersOf(int category) => s_loggers.GetValueOrDefault(category, s_noLoggers);
}
