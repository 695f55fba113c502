using System.Globalization;
using System.Text;

namespace Quorvik.Core.Logging;

/// <summary>Writes the messages of a category into the engine's journal: "[Boot]&lt;14:03:27.512&gt; Ready".</summary>
public sealed class EngineLogger : TLogger<EngineLogConfig>
{
    readonly StringBuilder m_sharedStringBuilder = new();

    public override void Log(LogLevel level, object? context, string message, ReadOnlySpan<object?> arguments)
    {
        Severity? severity = level switch
        {
            LogLevel.Verbose or LogLevel.Info => Severity.Info,
            LogLevel.Warning => Severity.Warning,
            LogLevel.Error or LogLevel.Exception => Severity.Error,
            _ => null,
        };
        if (severity == null) return;
        string line;
        // Several threads may write at once, but they share the buffer.
        lock (m_sharedStringBuilder) line = Line(message, arguments);
        Journal.Write(severity.Value, line, context);
    }

    string Line(string message, ReadOnlySpan<object?> arguments)
    {
        m_sharedStringBuilder.Clear().Append('[').Append(Config.CategoryName).Append(']');
        if (Config.IncludeTimestamp)
            m_sharedStringBuilder.Append(CultureInfo.InvariantCulture, $"<{Clock.Machine.GetLocalNow():HH:mm:ss.fff}>");
        m_sharedStringBuilder.Append(' ');
        int begin = m_sharedStringBuilder.Length;
        try
        {
            if (arguments.Length == 0) m_sharedStringBuilder.Append(message);
            else m_sharedStringBuilder.AppendFormat(CultureInfo.CurrentCulture, message, arguments);
        }
        catch (FormatException)
        {
            // An invalid format string must not stop the code that writes the message.
            m_sharedStringBuilder.Length = begin;
            m_sharedStringBuilder.Append(message);
        }
        return m_sharedStringBuilder.ToString();
    }
}
