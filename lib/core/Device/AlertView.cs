using Quorvik.Core.Logging;
using Quorvik.StandIns;

namespace Quorvik.Core;

/// <summary>Shows a message box above the game. It is closed when the parent object is destroyed.</summary>
public sealed class AlertView
{
    internal static readonly int AlertViewCategory = EngineLog.CreateCategory("AlertView");

    const int Buttons = 3;

    static int s_alertViewCount;

    readonly IAlertViewPlatform m_alertView = new SheetAlertView();

    public AlertView(SceneObject parentObject)
    {
        var component = new AlertViewEventsComponent(this);
        parentObject.Add(new SceneObject($"AlertViewListener_{++s_alertViewCount}") { component });
        m_alertView.Initialise(component);
    }

    /// <summary>Raised with the number of the button, beginning with 0.</summary>
    public event Action<int>? ButtonPressed;

    public bool IsVisible => m_alertView.IsVisible;

    public void ShowAlways(string title, string message, string button) => m_alertView.Show(title, message, button, null, null, true);

    internal void OnResponseCode(int code)
    {
        if (code is >= 0 and < Buttons) ButtonPressed?.Invoke(code);
        else Log.Info(AlertViewCategory, "Unrecognised AlertView Response Code: {0}", code);
    }

    [AtStart]
    static void Reset() => s_alertViewCount = 0;
}
