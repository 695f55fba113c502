namespace Quorvik.Core.Logging;

/// <summary>The severity of a message; several values combined select what a category writes.</summary>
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
