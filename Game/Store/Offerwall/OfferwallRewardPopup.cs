using Quorvik.TreeFlowManager;

/// <summary>Shows the amber that the player has earned in the offerwall.</summary>
sealed class OfferwallRewardPopup : HxWindow<RewardItem>
{
    readonly Box m_continueButton, m_rewardCard = RewardItemUI.Build();
    readonly RewardItemUI m_rewardItemUI;
    bool m_continuePressed;

    OfferwallRewardPopup()
    {
        MenuFrameState = MenuFrameElements.PremiumCurrency;
        m_rewardItemUI = m_rewardCard.Get<RewardItemUI>()!;
        m_continueButton = Ui.MainButton(Words.Of("core.continue"), Continue, "Continue");
    }

    [Scene("OfferwallRewardPopup")]
    static void Build(Scene scene)
    {
        var popup = new OfferwallRewardPopup();
        scene.AddPopup(popup, Ui.Popup("store.offerwall.reward",
            [popup.m_rewardCard, Ui.Text(Words.Of("store.offerwall.thanks"))], [popup.m_continueButton]));
    }

    [Tour("OfferwallRewardPopup")]
    static object Amber() => new RewardItem(CurrencyType.Premium, 4);

    public static void Launch(RewardItem reward) => FlowManager.Instance.ReliableTriggerWithContext("OfferwallRewardPopup", reward);

    public void Continue()
    {
        if (m_continuePressed) return;
        m_continuePressed = true;
        m_continueButton.Get<HxButton>()!.Interactable = false;
        if (m_rewardItemUI.LaunchFlyUps() && MenuFrameOverlay.Instance is { } frame)
            frame.DoFlyUpSequenceWithAmountLerping(Close).Forget();
        else
        {
            MenuFrameOverlay.Instance?.SuppressFrameAmountUpdates(false);
            Close();
        }
    }

    protected override bool IsForReading => true;

    protected override Task Fill(RewardItem reward)
    {
        m_continuePressed = false;
        m_continueButton.Get<HxButton>()!.Interactable = true;
        m_rewardItemUI.Show(reward);
        return Task.CompletedTask;
    }

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        UiSounds.Play(UiSounds.Reward);
    }

    protected override Task OnHide(FlowContext context)
    {
        MenuFrameOverlay.Instance?.SuppressFrameAmountUpdates(false);
        return base.OnHide(context);
    }
}
