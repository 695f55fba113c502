namespace Quorvik.Analytics.UA.Attribution;

/// <summary>Chooses the few moments that the attribution service is told of.</summary>
public abstract class UAAppEventHandler
{
    /// <summary>Fills the list anew; true when it holds something to send.</summary>
    public abstract bool ProcessAppEvent(AnalyticEvent appEvent, ref List<UAAnalyticEvent> convertedEvents);
}

/// <summary>One of those moments, under its name there.</summary>
/// <param name="ShouldCopyAttributes">The parameters of the event travel along.</param>
public sealed record UAAnalyticEvent(string Name, bool ShouldCopyAttributes);
