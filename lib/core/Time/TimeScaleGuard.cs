namespace Quorvik.Core;

/// <summary>Changes the speed of game time until it is disposed.</summary>
public sealed class TimeScaleGuard(float scale) : IDisposable
{
    int m_timeScaleHandle = TimeScaleManager.ApplyTimeScale(scale);

    public void Dispose()
    {
        TimeScaleManager.RemoveTimeScale(m_timeScaleHandle);
        m_timeScaleHandle = -1;
    }
}
