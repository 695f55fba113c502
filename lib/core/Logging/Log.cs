namespace Quorvik.Core.Logging;

/// <summary>Messages by category; nothing is put together before somebody wants to hear it.</summary>
public static class Log
{
    static readonly Dictionary<int, List<ILogger>> m_loggers = [];
    static readonly Dictionary<string, int> m_registeredCategoryIDs = [];
    static readonly List<ILogger> s_nobody = [new EmptyLogger()];
    static int m_currentId;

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

    /// <summary>Ask before building an expensive message.</summary>
    public static bool CanLog(LogLevel level, int category)
    {
        foreach (var logger in LoggersOf(category))
            if (logger.CanLog(level)) return true;
        return false;
    }

    /// <summary>-1 when the name is taken.</summary>
    public static int CreateCategoryId(string categoryName)
    {
        if (!m_registeredCategoryIDs.TryAdd(categoryName, m_currentId + 1)) return -1;
        return ++m_currentId;
    }

    /// <summary>-1 when nobody has registered the name.</summary>
    public static int GetCategoryId(string categoryName) => m_registeredCategoryIDs.GetValueOrDefault(categoryName, -1);

    /// <summary>Defaults that code registers never replace what somebody has set, in whatever order they come.</summary>
    public static int CreateOrGetCategoryWithLogger<T>(ILogConfig config) where T : ILogger, new()
    {
        int id = CreateCategoryId(config.CategoryName);
        if (id < 0)
        {
            id = GetCategoryId(config.CategoryName);
            if (m_loggers.GetValueOrDefault(id)?.Find(one => one.GetType() == typeof(T)) is { } logger)
            {
                if (!config.PlaceHolder) logger.Initialize(config);
                return id;
            }
        }
        AddLogger(new T(), config, id);
        return id;
    }

    public static void AddLogger<T>(T logger, ILogConfig config, int id) where T : ILogger
    {
        logger.Initialize(config);
        if (!m_loggers.TryGetValue(id, out var list)) m_loggers[id] = list = [];
        list.Add(logger);
    }

    public static bool LoggerOfTypeExistsAtCategory(int category, Type loggerType) =>
        m_loggers.TryGetValue(category, out var list) && list.Exists(logger => logger.GetType() == loggerType);

    static void TryLog(LogLevel level, int category, object? context, string message, ReadOnlySpan<object?> arguments)
    {
        foreach (var logger in LoggersOf(category))
            if (logger.CanLog(level)) logger.Log(level, context, message, arguments);
    }

    static List<ILogger> LoggersOf(int category) => m_loggers.GetValueOrDefault(category, s_nobody);
}
