using Quorvik.Core;
using Quorvik.Platform;

namespace Quorvik.Backend;

/// <summary>Tells the player that this version of the game no longer works, and where the next one is.</summary>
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

    /// <summary>The number of the button, from 0.</summary>
    protected virtual void OnButtonPressed(int buttonIndex)
    {
        if (Uri.TryCreate(URL, UriKind.Absolute, out var store)) App.OpenLink(store);
    }
}
