namespace Quorvik.Analytics.UA.Attribution;

/// <summary>Selects the few events that are sent to the attribution service.</summary>
public abstract class UAAppEventHandler
{
    /// <summary>Fills the list with the events to send. Returns true if there are any.</summary>
    public abstract bool ProcessAppEvent(AnalyticEvent appEvent, ref List<UAAnalyticEvent> convertedEvents);
}

/// <summary>An event under the name that it has at the attribution service.</summary>
/// <param name="ShouldCopyAttributes">True also sends the parameters of the original event.</param>
public sealed record UAAnalyticEvent(string Name, bool ShouldCopyAttributes);
