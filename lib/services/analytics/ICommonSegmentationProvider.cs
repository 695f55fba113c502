namespace Quorvik.Analytics;

/// <summary>Adds common data about the player or the session to every event that asks for it.</summary>
public interface ICommonSegmentationProvider
{
    void AttachCommonSegmentationParams(AnalyticEvent analyticEvent);
}
