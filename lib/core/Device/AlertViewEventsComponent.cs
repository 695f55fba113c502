using System.Globalization;
using Quorvik.Core.Logging;

namespace Quorvik.Core;

/// <summary>Receives the answer to a message box.</summary>
public sealed class AlertViewEventsComponent(AlertView alertView) : Component
{
    public AlertView AlertView => alertView;

    /// <summary>Receives the number of the button that was pressed.</summary>
    public void OnAlertResponse(string response)
    {
        Log.Info(AlertView.AlertViewCategory, "OnAlertResponse");
        if (int.TryParse(response, CultureInfo.InvariantCulture, out int code)) alertView.OnResponseCode(code);
        else Log.Warning(AlertView.AlertViewCategory, "No number of a button: {0}", response);
    }
}
