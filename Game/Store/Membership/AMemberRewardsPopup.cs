using Quorvik.TreeFlowManager;

/// <summary>
/// Base class of popups that show rewards for members. The rewards were already given; here they only fly to their counters.
/// </summary>
abstract class AMemberRewardsPopup<T> : HxWindow<T> where T : notnull
{
    const MenuFrameElements Counters = MenuFrameElements.SoftCurrency | MenuFrameElements.PremiumCurrency | MenuFrameElements.ScoutTokens
        | MenuFrameElements.PlayerLevel | MenuFrameElements.ClosetLevel;

    readonly RewardItemListComposite m_rewards = new();
    readonly Box m_closeButton;
    RewardItemScrollGridUI m_cards = null!;

    protected AMemberRewardsPopup()
    {
        MenuFrameState = Counters;
        m_closeButton = Ui.MainButton(Words.Of("core.continue"), Close, "Continue");
    }

    /// <summary>Seconds for which the cards are shown before the amounts fly to the counters.</summary>
    public float FlyUpDelay { get; init; } = 1;

    protected override bool IsForReading => true;

    protected abstract RewardItemList Rewards { get; }

    public void OnFlyUpsFinished()
    {
        if (!this) return;
        m_closeButton.Active = true;
        Focus.Select(m_closeButton);
    }

    protected Box Build(string title, params IEnumerable<SceneObject> body)
    {
        var cards = new Box("Cards") { new Column { Expands = Axis.Width }, m_rewards, RewardItemScrollGridUI.Build(out m_cards) };
        // The button appears later; its space is reserved, so that the card keeps its height.
        var answers = new Box("Answers")
        {
            new LayoutElement { Min = new(-1, 64) }, new Row { Alignment = Align.Centre }, m_closeButton,
        };
        return Ui.Popup(title, [.. body, cards], [answers], Ui.Wide);
    }

    protected override Task Fill(T context)
    {
        m_closeButton.Active = false;
        MenuFrameOverlay.Instance?.SuppressFrameAmountUpdates(true);
        m_rewards.Show(Rewards);
        m_cards.SkipTweenAnimation();
        return Task.CompletedTask;
    }

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        UiSounds.Play(UiSounds.Reward);
        FlyUp().Forget();
    }

    /// <summary>The counters must be updated again, even if the popup is closed during the animation.</summary>
    protected override Task OnHide(FlowContext context)
    {
        MenuFrameOverlay.Instance?.SuppressFrameAmountUpdates(false);
        MenuFrameOverlay.Instance?.SuppressXPUpdates(false);
        return base.OnHide(context);
    }

    async Task FlyUp()
    {
        await Loop.Delay(FlyUpDelay, TimeKind.Real, DestroyToken);
        bool isFlying = false;
        foreach (var card in m_cards.VisibleCards()) isFlying |= card.LaunchFlyUps();
        if (isFlying && MenuFrameOverlay.Instance is { } frame)
        {
            frame.DoFlyUpSequenceWithAmountLerping(OnFlyUpsFinished).Forget();
            return;
        }
        MenuFrameOverlay.Instance?.SuppressFrameAmountUpdates(false);
        OnFlyUpsFinished();
    }
}
