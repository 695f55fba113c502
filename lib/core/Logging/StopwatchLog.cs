namespace Quorvik.Core.Logging;

/// <summary>Logs how long a block took, if the category writes verbose messages.</summary>
public sealed class StopwatchLog(string name, int logID) : IDisposable
{
    readonly double m_begin = Clock.Now;

    public StopwatchLog(string name) : this(name, LogID.CORE) { }

    public void Dispose() => Log.Verbose(logID, "{0} took {1}s", name, Clock.Now - m_begin);
}
