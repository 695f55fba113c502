using Quorvik.Core;

namespace Quorvik.Backend;

/// <summary>Tells the player that this version of the game no longer works, and opens the page with the new one.</summary>
public class ForceUpgradeHandler : SceneSingleton<ForceUpgradeHandler>, IErrorConsumer<Error>
{
    AlertView? m_alertView;

    public virtual string Title { get; set; } = "";
    public virtual string Body { get; set; } = "";
    public virtual string Button { get; set; } = "";
    public virtual string URL { get; set; } = "";

    public virtual Task<ErrorResponses> ConsumeAsync(Error errorCode)
    {
        if (m_alertView == null)
        {
            m_alertView = new(Owner);
            m_alertView.ButtonPressed += OnButtonPressed;
        }
        if (!m_alertView.IsVisible) m_alertView.ShowAlways(Title, Body, Button);
        return Task.FromResult(ErrorResponses.Fatal);
    }

    /// <summary>Receives the number of the button, beginning with 0.</summary>
    protected virtual void OnButtonPressed(int buttonIndex)
    {
        if (Uri.TryCreate(URL, UriKind.Absolute, out var store)) App.OpenLink(store);
    }
}
