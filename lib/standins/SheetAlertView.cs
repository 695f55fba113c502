using Quorvik.Core;

namespace Quorvik.StandIns;

/// <summary>Shows message boxes with SystemSheet.</summary>
sealed class SheetAlertView : IAlertViewPlatform
{
    AlertViewEventsComponent m_receiver = null!;

    public bool IsVisible { get; private set; }

    public void Initialise(AlertViewEventsComponent receiver) => m_receiver = receiver;

    public void Show(string title, string message, string? button0, string? button1, string? button2, bool displayAlways)
    {
        string[] buttons = [.. ((string?[])[button0, button1, button2]).OfType<string>()];
        Ask(new(ProjectConfig.Instance.AppName, title, message) { Answers = buttons }).Forget();
    }

    async Task Ask(SystemNotice notice)
    {
        IsVisible = true;
        try
        {
            int answer = await SystemSheet.Ask(notice, m_receiver.DestroyToken);
            IsVisible = false;
            m_receiver.OnAlertResponse($"{answer}");
        }
        finally { IsVisible = false; }
    }
}
