namespace Quorvik.Core.Logging;

/// <summary>How much a message matters; several together say which ones a category lets through.</summary>
[Flags]
public enum LogLevel
{
    None = 0,
    Verbose = 1,
    Info = 2,
    Warning = 4,
    Error = 8,
    Exception = 16,
    NoVerbose = Info | Warning | Error | Exception,
    All = Verbose | NoVerbose,
}
