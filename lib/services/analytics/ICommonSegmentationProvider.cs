namespace Quorvik.Analytics;

/// <summary>Knows something of the player that belongs to every event.</summary>
public interface ICommonSegmentationProvider
{
    void AttachCommonSegmentationParams(AnalyticEvent analyticEvent);
}
