using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Asks whether the trial shall begin again, and says how often it still can.</summary>
sealed class TimeTrialRetryPopup : HxWindow
{
    readonly LocaliseSmartText m_triesRemainingText;

    TimeTrialRetryPopup()
    {
        Tries = Ui.Text(Words.Of("trials.retry.body", 3, 3));
        m_triesRemainingText = Tries.Get<LocaliseSmartText>()!;
    }

    Box Tries { get; }

    [Scene("TimeTrialRetryPopup")]
    static void Build(Scene scene)
    {
        var popup = new TimeTrialRetryPopup();
        scene.AddPopup(popup, Ui.Popup("trials.retry.title", [Ui.Icon("refresh", 96), popup.Tries],
            [Ui.Button(Words.Of("core.cancel"), popup.Close, "Cancel"),
                Ui.MainButton(Words.Of("trials.retry.again"), popup.ConfirmRetry, "Ride again", "horseshoe")]));
    }

    [Tour("TimeTrialRetryPopup", From = "Game")]
    static object? InLarkDash()
    {
        TimeTrialOverviewScreen.LarkDash();
        return null;
    }

    public static void Launch() => FlowManager.Instance.Trigger("TimeTrialRetryPopup");

    public void ConfirmRetry()
    {
        if (FlowManager.Instance.IsTransitioning) return;
        Close();
        TimeTrialManager.Instance.TryRetryTimeTrial();
    }

    protected override async Task OnShow(FlowContext context)
    {
        m_triesRemainingText.UpdateParameters(TimeTrialManager.Instance.RetriesRemaining,
            BalancingSettings.Instance.TimeTrial.TimeTrialMaxRetries);
        await base.OnShow(context);
    }
}
