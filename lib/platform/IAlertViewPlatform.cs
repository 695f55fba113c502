using Quorvik.Core;

namespace Quorvik.Platform;

/// <summary>An alert of the system.</summary>
interface IAlertViewPlatform
{
    bool IsVisible { get; }
    /// <param name="receiver">Hears which button was pressed.</param>
    void Initialise(AlertViewEventsComponent receiver);
    /// <param name="displayAlways">Also while the player looks elsewhere.</param>
    void Show(string title, string message, string? button0, string? button1, string? button2, bool displayAlways);
}
